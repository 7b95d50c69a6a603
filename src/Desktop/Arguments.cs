using Vantor.Content;

namespace Vantor.Desktop;

/// <summary>What the player typed behind the program's name: <c>--profile NAME --server ADDRESS --scene NAME --map NAME</c>.</summary>
sealed class Arguments
{
    public const string Usage = "Usage: play [--profile NAME] [--server ADDRESS] [--scene NAME] [--map NAME] [--size 1280x720]";

    /// <summary>The last four are for tests and for people who try things out.</summary>
    static readonly string[] known = ["profile", "server", "scene", "map", "size", "pass-phrase", "check-addend", "script", "lessons"];

    readonly Dictionary<string, string> values = [];

    /// <summary>Empty if everything was understood.</summary>
    public string Fault { get; } = "";

    public Arguments(string[] words)
    {
        for (var i = 0; i < words.Length; i += 2)
        {
            if (!words[i].StartsWith("--") || !known.Contains(words[i][2..]) || i + 1 == words.Length)
            {
                Fault = $"\"{words[i]}\" was not understood. {Usage}";
                return;
            }
            values[words[i][2..]] = words[i + 1];
        }
        var size = this["size", "1280x720"].Split('x');
        if (size.Length != 2 || !int.TryParse(size[0], out var width) || !int.TryParse(size[1], out var height) || width < 1 || height < 1)
            Fault = "--size takes width x height, such as 1280x720.";
        else Size = (width, height);
        if (Profile is "" or "." or ".." || Path.GetFileName(Profile) != Profile) Fault = "--profile takes a name, such as Anna.";
        if (this["map"] is not "" and var map && !Maps.Has(map))
            Fault = $"There is no map \"{map}\". There are: {string.Join(", ", Maps.Names)}.";
        if (!int.TryParse(this["check-addend", "0"], out _)) Fault = "--check-addend takes a number.";
    }

    public string this[string name, string otherwise = ""] => values.GetValueOrDefault(name, otherwise);

    public string Profile => this["profile", "player"];

    public (int Width, int Height) Size { get; }
}
