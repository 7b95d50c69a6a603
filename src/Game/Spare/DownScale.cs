using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Lets a background reach beyond the reference area, as far as the window does.</summary>
public class DownScale : Component
{
    public required Picture tx;

    /// <summary>An edge that lies outside, as large as what the window has more than the reference.</summary>
    public static Border Beyond
    {
        get
        {
            float wider = Math.Max(1, UiSpace.Width - UiSpace.ReferenceWidth), higher = Math.Max(1, UiSpace.Height - UiSpace.ReferenceHeight);
            return new Border(-wider, -higher, -wider, -higher);
        }
    }

    protected override void OnUpdate() => tx.Border = Beyond;
}
