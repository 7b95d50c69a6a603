using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Draws a sliver in each way that battles need, far from everything and under the loading screen. A processor that draws by itself prepares
/// each way when it is first needed; otherwise the picture of the first battle would stop at the first spark, name and shadow in it.
/// </summary>
public static class DrawingRehearsal
{
    const float Away = 4;

    static readonly Vector3 place = new(0, -2000, 0);

    /// <summary>Shows everything for the next frames; the next scene clears it away.</summary>
    public static void Begin()
    {
        var stage = new SceneObject("drawing rehearsal") { Parts = { new Camera { Depth = float.MinValue } } };           // all others paint over it
        stage.Transform.Position = place;
        foreach (var part in (Component[])[.. Surfaces(), .. Strips(), new WorldText { Text = "a" }, new WorldText { Text = "a", OnTop = true }])
        {
            var sample = new SceneObject("sample") { Parts = { part } };
            sample.Transform.LocalPosition = new Vector3(0, 0, Away);
            stage.Add(sample);
        }
        Scenes.Add(stage);
    }

    static IEnumerable<MeshRenderer> Surfaces()
    {
        var sliver = new Mesh { Vertices = [new(0, 0, 0), new(0, 0.1f, 0), new(0.1f, 0, 0)], Triangles = [0, 1, 2] };
        var blocks = new Texture(2, 2, new Color32[4]) { Shrinks = true };
        var waves = new Texture(2, 2, new Color32[4]) { Shrinks = true, Repeat = true };
        yield return new() { Mesh = sliver, Material = new(MaterialKind.Lit), Outline = Color.White, Silhouette = Color.White };
        yield return new() { Mesh = sliver, Material = new(MaterialKind.Transparent) };
        yield return new() { Mesh = sliver, Material = new(MaterialKind.Additive) };
        yield return new() { Mesh = sliver, Material = new(MaterialKind.Lit, blocks) };
        yield return new() { Mesh = sliver, Material = new(MaterialKind.Transparent, blocks) };
        yield return new() { Mesh = sliver, Material = new(MaterialKind.Unlit, waves) };
        yield return new() { Mesh = sliver, Material = new(MaterialKind.Water, waves) };
    }

    static IEnumerable<LineRenderer> Strips()
    {
        var glow = new Texture(2, 2, new Color32[4]) { Smooth = true };
        var bolt = new Texture(2, 2, new Color32[4]) { Smooth = true, Repeat = true };
        foreach (var material in (Material[])
        [
            new(MaterialKind.Transparent), new(MaterialKind.Additive), new(MaterialKind.Transparent) { OnTop = true },
            new(MaterialKind.Transparent, glow), new(MaterialKind.Additive, glow), new(MaterialKind.Transparent, bolt),
        ]) yield return new() { Local = true, Points = [Vector3.Zero, new(0.1f, 0, 0)], Material = material };
    }
}
