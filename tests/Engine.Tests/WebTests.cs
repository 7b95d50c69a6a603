using System.Collections;
using System.Text.Json.Nodes;

namespace Vantor.Engine.Tests;

public class WebTests
{
    public WebTests() => Runtime.Start(headless: true);

    static WebRequest Finish(WebRequest request)
    {
        Until(() => request.Done);
        return request;
    }

    static void Until(Func<bool> so) => Patience.Until(so, static () => Runtime.Frame(0.001f));

    /// <summary>Answers with the request itself.</summary>
    static LoopbackServer Echo() => new(request => LoopbackServer.Ok(request, "X-Kind: echo\r\n"));

    [Fact]
    public void Requests_reach_the_server_as_they_were_given()
    {
        using var server = Echo();
        var form = Finish(Web.PostForm(server.Address + "a", [("z", "1 2"), ("a", "ж&="), ("z", "")]));
        Assert.Equal((200, "", false, 1f, "echo"), (form.Status, form.Error, form.NoAnswer, form.Progress, form.Header("x-kind")));
        Assert.StartsWith("POST /a HTTP/1.1", form.Text);
        Assert.EndsWith("\r\n\r\nz=1+2&a=%D0%B6%26%3D&z=", form.Text);

        var json = Finish(Web.PostJson(server.Address, new JsonObject { ["b"] = 1 }, headers: ("X-Token", "t")));
        Assert.Contains("X-Token: t\r\n", json.Text);
        Assert.EndsWith("{\"b\":1}", json.Text);

        var parts = Finish(Web.PostParts(server.Address, [new FormPart("note", "hello"), new FormPart("photo", [65, 66], "a.png", "image/png")]));
        Assert.Contains("name=note\r\n\r\nhello\r\n", parts.Text);
        Assert.Contains("filename=a.png", parts.Text);
        Assert.Contains("Content-Type: image/png", parts.Text);

        var plain = Web.Get(server.Address);
        var heard = 0;
        plain.Finished += _ => heard++;
        Assert.StartsWith("GET / ", Finish(plain).Text);
        plain.Finished += _ => heard++;                      // late, and still heard
        Assert.Equal(2, heard);
    }

    [Fact]
    public void An_error_status_is_an_answer_and_silence_is_none()
    {
        using var missing = new LoopbackServer(_ => "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\nConnection: close\r\n\r\ngone");
        var answered = Finish(Web.Get(missing.Address));
        Assert.Equal((404, false, "gone"), (answered.Status, answered.NoAnswer, answered.Text));
        Assert.NotEqual("", answered.Error);

        using var hangsUp = new LoopbackServer(_ => "");
        using var hangsUpLater = new LoopbackServer(_ => "HTTP/1.1 200 OK\r\nContent-Length: 400\r\n\r\nhalf");
        var closed = new LoopbackServer(_ => "");
        closed.Dispose();
        foreach (var address in new[] { hangsUp.Address, hangsUpLater.Address, closed.Address, "no address" })
        {
            var request = Finish(Web.Get(address));
            Assert.True(request.NoAnswer, address);
            Assert.NotEqual("", request.Error);
            Assert.Empty(request.Bytes);
        }
        foreach (var server in new[] { hangsUp, hangsUpLater }) Assert.Equal("the answer broke off", Finish(Web.Get(server.Address)).Error);
    }

    [Theory]
    [InlineData("SSH-2.0-")]
    [InlineData("HTTP/1.1 200 OK\r\nno header ")]
    public void What_is_no_web_server_is_not_quoted_to_the_player(string beginning)
    {
        using var server = new LoopbackServer(_ => beginning + new string('x', 3000) + "\r\n\r\n");
        var request = Finish(Web.Get(server.Address));
        Assert.True(request.NoAnswer);
        Assert.InRange(request.Error.Length, 1, 100);
    }

    [Fact]
    public void A_server_that_says_nothing_is_given_up()
    {
        using var wait = new ManualResetEventSlim();
        using var silent = new LoopbackServer(_ => { wait.Wait(); return ""; });
        Assert.True(Finish(Web.Head(silent.Address, timeOut: 0.1f)).NoAnswer);
        wait.Set();
    }

    [Fact]
    public void A_proxy_serves_the_world_outside_but_not_this_machine()
    {
        var before = HttpClient.DefaultProxy;
        try
        {
            HttpClient.DefaultProxy = new System.Net.WebProxy("http://proxy.invalid:3128");
            var proxy = new OutsideProxy();
            Assert.Null(proxy.GetProxy(new Uri("http://127.0.0.1:8080/")));
            Assert.Null(proxy.GetProxy(new Uri("http://localhost/")));
            Assert.Equal("proxy.invalid", proxy.GetProxy(new Uri("http://example.com/"))?.Host);
        }
        finally
        {
            HttpClient.DefaultProxy = before;
        }
    }

    sealed class Loader : Component
    {
        public string Text = "";

        public IEnumerator Load(string address)
        {
            var request = Web.Get(address);
            yield return request;
            Text = request.Text;
        }
    }

    [Fact]
    public void A_routine_waits_for_a_request_and_an_ended_run_hears_nothing()
    {
        using var server = new LoopbackServer(_ => LoopbackServer.Ok("hi"));
        var loader = new Loader();
        Scenes.Add(new SceneObject("loader") { Parts = { loader } });
        loader.Run(loader.Load(server.Address));
        Until(() => loader.Text != "");
        Assert.Equal("hi", loader.Text);

        var late = Web.Get(server.Address);
        Runtime.Start(headless: true);
        for (var i = 0; i < 50; i++, Thread.Sleep(1)) Runtime.Frame(0.001f);
        Assert.False(late.Done);
    }
}
