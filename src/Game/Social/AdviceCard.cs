using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Tells something about the game for ten seconds. Only a player who has waited so long gets what was promised for it.</summary>
public sealed class AdviceCard : Component
{
    public const string ObjectName = "dialog_advice";

    const float Seconds = 10;

    float end;

    public required Label advice, left;
    public required ProgressBar bar;

    /// <summary>Closes the card, as on every other page, but not before it has paid.</summary>
    public required Shortcut key;

    /// <summary>Set each time after it was opened.</summary>
    public Action<XADS.ShowResult>? onClosed;

    protected override void OnEnable()
    {
        end = Time.Real + Seconds;
        advice.Text = Localize.advices is { Length: > 0 } all ? Chance.OneOf(all) : "";
    }

    protected override void OnUpdate()
    {
        var rest = MathF.Max(0, end - Time.Real);
        bar.Value = 1 - rest / Seconds;
        key.Enabled = rest <= 0;
        left.Text = rest > 0 ? $"{MathF.Ceiling(rest)}" : Localize.T("ui_advice_done");
    }

    /// <summary>However it was closed, whoever waits for it hears so once.</summary>
    protected override void OnDisable()
    {
        var waiting = onClosed;
        onClosed = null;
        if (!Scenes.Unloading) waiting?.Invoke(Time.Real >= end ? XADS.ShowResult.Finished : XADS.ShowResult.Skipped);
    }
}
