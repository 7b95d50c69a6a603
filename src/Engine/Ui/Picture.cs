namespace Vantor.Engine.Ui;

/// <summary>A texture. Without one it draws nothing.</summary>
public class Picture : Widget
{
    Texture? texture;
    Rect part = Rect.Unit;
    Border border;
    bool keepsAspect;

    public Texture? Texture { get => texture; set => Change(ref texture, value); }

    /// <summary>The part of the texture that is shown, 0 to 1 from its lower left.</summary>
    public Rect Part { get => part; set => Change(ref part, value); }

    /// <summary>In pixels of the texture; a negative one crops the picture instead of keeping an edge.</summary>
    public Border Border { get => border; set => Change(ref border, value); }

    public bool KeepsAspect { get => keepsAspect; set => Change(ref keepsAspect, value); }
}
