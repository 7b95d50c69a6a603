using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Lets a background reach beyond the reference area, as far as the window does.</summary>
public class DownScale : Component
{
    public required Picture tx;

    protected override void OnUpdate()
    {
        float wider = Math.Max(1, UiSpace.Width - UiSpace.ReferenceWidth), higher = Math.Max(1, UiSpace.Height - UiSpace.ReferenceHeight);
        tx.Border = new Border(-wider, -higher, -wider, -higher);
    }
}
