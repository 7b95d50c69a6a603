using System.Text.Json.Nodes;

namespace Vantor.Engine;

/// <summary>Requests over HTTP. They run beside the game and finish on its thread, at the beginning of a frame.</summary>
public static class Web
{
    public static WebRequest Get(string address) => throw new NotImplementedException();
    public static WebRequest Head(string address, float timeOut) => throw new NotImplementedException();
    public static WebRequest PostForm(string address, IEnumerable<(string Key, string Value)> fields) => throw new NotImplementedException();
    public static WebRequest PostJson(string address, JsonNode body) => throw new NotImplementedException();
}
