using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A background of the reference size that goes on beyond it, as far as the window does.</summary>
public class UITextureBorder : Picture
{
    protected override void OnUpdate()
    {
        (Width, Height) = (UiSpace.ReferenceWidth, UiSpace.ReferenceHeight);
        Border = DownScale.Beyond;
    }
}
