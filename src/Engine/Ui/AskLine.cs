namespace Vantor.Engine.Ui;

/// <summary>The modal line that stands in for a phone's keyboard: shows what <see cref="Vantor.Engine.Input.AskText"/> asks for.</summary>
sealed class AskLine : Component
{
    const int AboveAll = 100_000;

    static AskLine? open;

    TextRequest? request;
    TextInput? input;

    /// <summary>Opens and closes the line as the request says.</summary>
    public static void Follow()
    {
        if (Input.Asked is { Open: true } asked && open?.request != asked) Open(asked);
        if (open is { request.Open: false }) Close();
    }

    static void Open(TextRequest asked)
    {
        Close();
        const int width = 560;
        open = new AskLine { request = asked };
        var line = Kit.Dialog("ask", "", width, 92);
        var field = Kit.Input("input", "", -30, 0, width - 100);
        var done = Kit.IconButton("done", "check", width / 2f - 42, 0, 44, Theme.Current.Go, new Callback(open, nameof(Done)));
        line.Parts.Add([field, done]);
        line.Add(open);
        line.KeepAcrossLoads = true;
        line.Part<Panel>().Depth = AboveAll;
        Listener.On(line.Children[0]).Clicked += _ => asked.End(TextRequestState.LostFocus);
        var input = open.input = field.Part<TextInput>();
        input.Value = asked.Text;
        input.Changed.Add(() => asked.Text = input.Value);
        input.Submitted.Add(open, nameof(Done));
        Scenes.Add(line);
        input.HasFocus = true;
    }

    void Done() => request?.End(TextRequestState.Done);

    /// <summary>Escape has taken the focus away.</summary>
    protected override void OnUpdate()
    {
        if (input is { HasFocus: true } || request is not { Open: true } asked) return;
        if (Input.Pressed(Key.Escape)) asked.End(TextRequestState.Cancelled);
    }

    static void Close()
    {
        if (open is { Attached: true, IsAlive: true }) open.Object.Destroy();
        open = null;
    }

    public static void Reset() => open = null;
}
