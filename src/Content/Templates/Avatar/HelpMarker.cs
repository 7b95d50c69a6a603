using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>A cross of light where a friend lies, and a bar that grows while somebody helps him up.</summary>
static class HelpMarker
{
    const float Arm = 1.3f, Wide = 0.4f, High = 0.05f;

    static readonly Color green = Color.Hex(0x5FE38A);

    public static Template Build()
    {
        var cross = new BoxMesh();
        cross.Add(new Vector3(0, High, 0), new Vector3(Arm, High, Wide), green);
        cross.Add(new Vector3(0, High, 0), new Vector3(Wide, High + 0.01f, Arm), green);
        var help = new GroundBar { Width = 1.6f, Height = 0.2f, Color = green, Enabled = false };
        return new Template(new SceneObject("help marker")
        {
            Parts =
            {
                new SurvivalRespawnScript { imgFill = help },
                new PointLight { Color = green, Range = 4 },
                new SceneObject("cross") { Parts = { cross.Renderer(MaterialKind.Unlit) } },
                new SceneObject("bar") { Parts = { help }, Transform = { LocalPosition = new Vector3(0, 3.3f, 0) } },
            },
        });
    }
}
