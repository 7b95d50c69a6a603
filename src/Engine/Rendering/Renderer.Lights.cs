using System.Numerics;

namespace Vantor.Engine;

static partial class Renderer
{
    const int MostLights = 8;

    static readonly Vector4[] lamps = new Vector4[MostLights], lampColors = new Vector4[MostLights];

    public static readonly List<PointLight> Lights = [];

    /// <summary>The lights nearest to the eye, counted from the edge of their range; fewer on a slow machine.</summary>
    static int ChooseLights(Vector3 eye)
    {
        var most = Screen.Quality switch { 0 => 0, 1 => MostLights / 2, _ => MostLights };
        if (Lights.Count > most) BringForward(most, eye);
        var count = Math.Min(most, Lights.Count);
        for (var i = 0; i < count; i++)
        {
            var color = Lights[i].Color * Lights[i].Intensity;
            lamps[i] = new Vector4(Lights[i].Transform.Position, Math.Max(0.01f, Lights[i].Range));
            lampColors[i] = new Vector4(color.R, color.G, color.B, 1);
        }
        return count;
    }

    /// <summary>To the front of the list, and without a new object in every picture.</summary>
    static void BringForward(int count, Vector3 eye)
    {
        for (var i = 0; i < count; i++)
        {
            var nearest = i;
            for (var k = i + 1; k < Lights.Count; k++)
                if (Reach(Lights[k], eye) < Reach(Lights[nearest], eye)) nearest = k;
            (Lights[i], Lights[nearest]) = (Lights[nearest], Lights[i]);
        }
    }

    /// <summary>How near a light's range comes to the eye. A light that is out takes the place of no other.</summary>
    static float Reach(PointLight light, Vector3 eye) =>
        light.Intensity > 0 ? Vector3.Distance(light.Transform.Position, eye) - light.Range : float.MaxValue;
}
