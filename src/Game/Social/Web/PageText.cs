using System.Text.Json.Nodes;

namespace Vantor.Game;

/// <summary>
/// What the page around the game says, as one text: "name=value&amp;" for each. Part of it comes from the link that led the player here,
/// so a value that holds these signs must not become another entry.
/// </summary>
static class PageText
{
    public static string Write(JsonObject page) =>
        string.Concat(page.Select(static entry => $"{Escape(entry.Key)}={Escape(Json.Text(entry.Value) ?? entry.Value?.ToJsonString() ?? "")}&"));

    /// <summary>Reads the text back. If a name stands there twice, the last one counts.</summary>
    public static Dictionary<string, string> Read(string text)
    {
        var page = new Dictionary<string, string>();
        foreach (var entry in text.Split('&'))
            if (entry.Split('=') is [var name, var value, ..]) page[name] = Uri.UnescapeDataString(value);
        return page;
    }

    static string Escape(string text) => text.Replace("%", "%25").Replace("&", "%26").Replace("=", "%3D");
}
