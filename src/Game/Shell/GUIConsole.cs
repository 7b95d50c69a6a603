using System.Globalization;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>
/// Shows the log and runs commands: back-quote opens and closes it. A command's first word names a method "CMD_" and that word, which
/// any object may have; it receives all words.
/// </summary>
public partial class GUIConsole : Component
{
    const int MostEntries = 500;         // the immediate GUI remembers the layout of twice as many texts; beyond that each frame is slow
    const int MostOfOneException = 10;
    const int MostErrorsInARow = 5;
    const float EndOfRow = 5;

    public readonly record struct ConsoleMessage(string message, string stackTrace, LogKind type);

    public Key toggleKey = Key.BackQuote;

    /// <summary>Repeated lines are dropped.</summary>
    public bool collapse = true;

    /// <summary>Where commands are typed, and what is shown and hidden with it.</summary>
    public TextInput? line;
    public SceneObject? lineRoot;

    readonly List<ConsoleMessage> entries = [];
    readonly Dictionary<string, int> exceptions = [];
    int _nnErrors;
    float _lastError;
    bool show;

    public IReadOnlyList<ConsoleMessage> Entries => entries;

    public bool Show
    {
        get => show;
        set
        {
            show = value;
            if (line is null) return;
            lineRoot?.ActiveSelf = show;
            line.Value = "";
            line.HasFocus = show;
        }
    }

    protected override void OnCreate()
    {
        Zolt.console = this;
        Object.KeepAcrossLoads = true;
        line?.Submitted.Add(this, nameof(onSubmit));
        Show = false;
    }

    protected override void OnDestroy()
    {
        if (Zolt.console == this) Zolt.console = null;
    }

    protected override void OnEnable() => Log.Written += Capture;
    protected override void OnDisable() => Log.Written -= Capture;

    // ---- the log ----

    void Capture(string text, LogKind kind)
    {
        var end = kind == LogKind.Exception ? text.IndexOf('\n') : -1;
        if (end < 0) HandleLog(text, "", kind);
        else HandleLog(text[..end], text[(end + 1)..], kind);
    }

    /// <summary>Takes up a line, but no flood: five errors in a row and ten of one exception are enough.</summary>
    public void HandleLog(string message, string stackTrace, LogKind type)
    {
        if (collapse && entries.Count > 0 && entries[^1].message == message) return;
        if (type == LogKind.Exception)
        {
            exceptions[message] = exceptions.GetValueOrDefault(message) + 1;
            if (exceptions[message] > MostOfOneException) return;
        }
        if (Time.Now - _lastError > EndOfRow) _nnErrors = 0;
        _nnErrors++;
        _lastError = Time.Now;
        if (type == LogKind.Info) _nnErrors = 0;
        if (type == LogKind.Warning || _nnErrors > MostErrorsInARow) return;
        Append(new ConsoleMessage(message, stackTrace, type));
    }

    void Append(ConsoleMessage entry)
    {
        if (entries.Count == MostEntries) entries.RemoveAt(0);
        entries.Add(entry);
        scrollPos.Y = float.MaxValue;
    }

    public void Clear() => entries.Clear();

    // ---- commands ----

    void onSubmit()
    {
        if (line is not { Value.Length: > 0 }) return;
        var command = line.Value;
        line.Value = "";
        Execute(command);
    }

    public void Execute(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0) return;
        Append(new ConsoleMessage("> " + line, "", LogKind.Info));
        if (!Zolt.SendMonoMessage(Messages.Command + words[0], [words])) Log.Error($"No command is called \"{words[0]}\" here.");
    }

    /// <summary>False, and a line that shows how the command is written, if words are missing.</summary>
    public static bool IsComplete(string[] words, string usage)
    {
        if (words.Length >= usage.Split(' ').Length) return true;
        Log.Error($"Usage: {usage}");
        return false;
    }

    void CMD_clr(string[] words) => Clear();

    /// <summary>Stores a preference as what it looks like: a whole number, a number or a text.</summary>
    void CMD_set(string[] words)
    {
        if (!IsComplete(words, "set KEY VALUE")) return;
        var (key, value) = (words[1], words[2]);
        if (!double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) Prefs.Set(key, value);
        else if (number % 1 == 0 && Math.Abs(number) <= int.MaxValue) Prefs.Set(key, (int)number);
        else Prefs.Set(key, (float)number);
    }

    void CMD_get(string[] words) => Tell(words, key => Prefs.Text(key));
    void CMD_geti(string[] words) => Tell(words, key => Prefs.Int(key));
    void CMD_getf(string[] words) => Tell(words, key => Prefs.Float(key));

    static void Tell(string[] words, Func<string, object> read)
    {
        if (IsComplete(words, $"{words[0]} KEY")) Log.Info($"{words[1]} = {read(words[1])}");
    }

    void CMD_throw(string[] words)
    {
        foreach (var (text, count) in exceptions) Log.Info($"{text} {count}");
    }
}
