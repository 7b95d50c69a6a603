using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Lets the texture of a mesh or of a picture on the screen flow.</summary>
public class MoveTexture : Component
{
    public Material? mat;
    public Picture? tex;

    /// <summary>Widths of the texture a second.</summary>
    public Vector2 offsetSpeed;

    protected override void OnStart()
    {
        // An own material: others that share it would flow along.
        if (Object.Get<MeshRenderer>() is { Material: { } shared } renderer) renderer.Material = mat = shared.Copy();
        tex = Object.Get<Picture>() ?? tex;
    }

    protected override void OnUpdate()
    {
        var way = offsetSpeed * Time.Delta;
        if (mat is not null) mat.Offset = Wrap(mat.Offset + way);
        else if (tex is not null)
        {
            var place = Wrap(new Vector2(tex.Part.X, tex.Part.Y) + way);
            tex.Part = new Rect(place.X, place.Y, 1, 1);
        }
    }

    static Vector2 Wrap(Vector2 offset) => new(Wrap(offset.X), Wrap(offset.Y));
    static float Wrap(float offset) => offset is > 1 or < 0 ? offset - MathF.Floor(offset) : offset;
}
