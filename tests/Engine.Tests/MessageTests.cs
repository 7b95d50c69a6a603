namespace Vantor.Engine.Tests;

public class MessageTests
{
    static readonly List<string> told = [];

    public MessageTests()
    {
        Runtime.Start(headless: true);
        told.Clear();
    }

    class Base : Component
    {
        void Inherited() => told.Add("inherited");
        protected virtual void Overridden() => told.Add("base");
    }

    sealed class Receiver : Base
    {
        protected override void Overridden() => told.Add("override");
        void Nothing() => told.Add("nothing");
        void One(int value) => told.Add("one " + value);
        void Otherwise(int value = 7) => told.Add("otherwise " + value);
        public void Text(string? text) => told.Add("text " + (text ?? "none"));
        void Several(object[] values) => told.Add("several " + string.Join(' ', values));
        void Both() => told.Add("without");
        void Both(int value) => told.Add("with " + value);
        [Hears("Call", "Shout")] void Listen(string text) => told.Add("heard " + text);
        void Throws() => throw new InvalidOperationException("on purpose");
    }

    static SceneObject Put(params SceneObject[] children)
    {
        var tree = new SceneObject("x") { Parts = { new Receiver(), children } };
        Scenes.Add(tree);
        return tree;
    }

    [Theory]
    [InlineData("Nothing", null, "nothing")]
    [InlineData("Nothing", 5, "nothing")]
    [InlineData("One", 5, "one 5")]
    [InlineData("One", null, "one 0")]
    [InlineData("Otherwise", null, "otherwise 7")]
    [InlineData("Text", "a", "text a")]
    [InlineData("Text", null, "text none")]
    [InlineData("Several", new object[] { 1, "b" }, "several 1 b")]
    [InlineData("Both", null, "with 0")]
    [InlineData("Both", 3, "with 3")]
    [InlineData("Both", "no number", "without")]
    [InlineData("Call", "a", "heard a")]
    [InlineData("Shout", "b", "heard b")]
    [InlineData("Listen", "c", "heard c")]
    [InlineData("Inherited", null, "inherited")]
    [InlineData("Overridden", null, "override")]
    public void A_message_finds_methods_by_name_or_mark_and_fits_its_argument(string message, object? argument, string expected)
    {
        Put().Send(message, argument);
        Assert.Equal([expected], told);
    }

    [Fact]
    public void A_missing_receiver_a_wrong_argument_and_a_throw_are_logged_and_go_no_further()
    {
        using var log = new LogLines();
        var target = Put();
        target.Send("Unknown");
        Assert.Empty(log.All);
        target.Send("Unknown", required: true);
        target.Send("DestroyNow", required: true);       // what every component has is no receiver
        target.Send("One", "text");
        target.Send("Throws");
        Assert.Equal(4, log.All.Count);
        Assert.StartsWith("System.InvalidOperationException: on purpose", log.All[^1]);
    }

    [Fact]
    public void Messages_go_up_down_and_to_every_component_of_every_active_object()
    {
        var hidden = new SceneObject("hidden") { ActiveSelf = false, Parts = { new Receiver() } };
        var off = new SceneObject("off") { Parts = { new Receiver { Enabled = false }, new Receiver() } };
        var root = Put(hidden, off);
        int Count(Action send)
        {
            told.Clear();
            send();
            return told.Count;
        }

        Assert.Equal(3, Count(() => off.SendUp("Nothing")));
        Assert.Equal(3, Count(() => root.SendDown("Nothing")));
        Assert.Equal(3, Count(() => Scenes.SendAll("Nothing")));
        Assert.Equal(1, Count(() => hidden.Send("Nothing")));
    }

    sealed class Restless(string name) : Component
    {
        void Hear()
        {
            told.Add(name);
            foreach (var other in Scenes.All<Restless>())
                if (other != this) other.Object.DestroyNow();
            Scenes.Add(new SceneObject("new") { Parts = { new Restless("new") } });
        }
    }

    [Fact]
    public void Who_hears_a_message_to_all_is_settled_before_the_first_call()
    {
        foreach (var name in new[] { "a", "b" }) Scenes.Add(new SceneObject(name) { Parts = { new Restless(name) } });
        Scenes.SendAll("Hear");
        Assert.Equal(["a"], told);
    }

    sealed class Leaver : Component
    {
        void Hear() => DestroyNow();
    }

    [Fact]
    public void Who_ends_by_a_message_keeps_it_from_nobody()
    {
        var target = new SceneObject("x") { Parts = { new Leaver(), new Restless("a") } };
        Scenes.Add(target);
        target.Send("Hear");
        Assert.Equal(["a"], told);
        Assert.IsType<Restless>(Assert.Single(Template.Copy(target).GetAll<Component>()));
    }
}
