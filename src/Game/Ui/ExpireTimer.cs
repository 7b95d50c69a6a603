using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Tells how long something is still held, and counts down.</summary>
public class ExpireTimer : Component
{
    int end;

    public required Label label;

    /// <summary>The moment at which it ends, or <see cref="Expiry.ForGood"/>.</summary>
    public int value
    {
        set
        {
            end = value;
            Show();
        }
    }

    void Show() => label.Text = VIPMenu.ExpriteTime(end);

    protected override void OnUpdate()
    {
        if (Time.Now < end) Show();
    }
}
