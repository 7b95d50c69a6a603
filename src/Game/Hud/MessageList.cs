using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows the short notices that the game queues, the newest on top, until their time is over. It lies over all scenes.</summary>
public class MessageList : Component
{
    const float FadeTime = 0.5f;
    const int Margin = 20;

    /// <summary>From the top; each has a box as wide as its text.</summary>
    public required Sprite[] boxes;
    public required Label[] labels;

    int shown;

    protected override void OnCreate() => Object.KeepAcrossLoads = true;

    protected override void OnUpdate()
    {
        var before = shown;
        shown = 0;
        if (Zolt.GPS is { } profile)
        {
            Show(profile.SystemMessagesStrs, profile.messageTime);
            Show(profile.MessagesStrs, profile.messageTime);
        }
        for (var row = shown; row < before; row++) boxes[row].Object.ActiveSelf = false;
    }

    void Show(List<GameParamsScript.MessagesStruct> messages, float time)
    {
        for (var i = messages.Count - 1; i >= 0 && shown < boxes.Length; i--)
        {
            var left = messages[i].time + time - Time.Now;
            if (left > 0) Write(boxes[shown], labels[shown++], messages[i], Math.Min(left / FadeTime, 1));
        }
    }

    static void Write(Sprite box, Label label, GameParamsScript.MessagesStruct message, float alpha)
    {
        box.Object.ActiveSelf = true;
        label.Text = message.message;
        label.Color = message.color.WithAlpha(alpha);
        box.Width = label.Width + 2 * Margin;
        box.Color = box.Color.WithAlpha(alpha);
    }
}
