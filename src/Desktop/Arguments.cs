namespace Vantor.Desktop;

/// <summary>What the player typed behind the program's name: <c>--profile NAME --server ADDRESS --scene NAME --map NAME</c>.</summary>
sealed class Arguments
{
    /// <summary>The last three are for tests and for who tries things out.</summary>
    static readonly string[] known = ["profile", "server", "scene", "map", "size", "pass-phrase", "check-addend", "script"];

    readonly Dictionary<string, string> values = [];

    /// <summary>Empty if everything was understood.</summary>
    public string Fault { get; } = "";

    public Arguments(string[] words)
    {
        for (var i = 0; i < words.Length; i += 2)
        {
            if (!words[i].StartsWith("--") || !known.Contains(words[i][2..]) || i + 1 == words.Length)
            {
                Fault = $"\"{words[i]}\" was not understood. Usage: play [--profile NAME] [--server ADDRESS] [--scene NAME] [--map NAME] [--size 1280x720]";
                return;
            }
            values[words[i][2..]] = words[i + 1];
        }
    }

    public string this[string name, string otherwise = ""] => values.GetValueOrDefault(name, otherwise);
}
