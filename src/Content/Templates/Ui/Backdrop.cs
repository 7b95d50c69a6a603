using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>The picture behind screens that have no world to show; it covers any window without being stretched.</summary>
public sealed class Backdrop : FitsWindow
{
    public const string Picture = "Ui/panorama";

    /// <param name="shade">Darkens it, so that what lies above can be read.</param>
    public static SceneObject Build(float shade, int panelDepth = -10)
    {
        var picture = new SceneObject("picture") { Parts = { new Picture { Texture = Assets.Load<Texture>(Picture) }, new Backdrop() } };
        var veil = Kit.Cover("veil", GameTheme.Night.WithAlpha(shade), depth: 1);
        return new SceneObject("backdrop") { Parts = { new Panel { Depth = panelDepth }, picture, veil } };
    }

    public override void Apply()
    {
        if (Object.Get<Picture>() is not { Texture: { } texture } picture) return;
        var scale = MathF.Max((float)UiSpace.Width / texture.Width, (float)UiSpace.Height / texture.Height);
        picture.Width = (int)MathF.Ceiling(texture.Width * scale) + 1;
        picture.Height = (int)MathF.Ceiling(texture.Height * scale) + 1;
        // A wide window shows less of the sky, never of the ground.
        Transform.LocalPosition = new Vector3(0, (picture.Height - UiSpace.Height) / 2f, 0);
    }
}
