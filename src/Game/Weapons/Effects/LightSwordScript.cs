using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Lets the glow around a blade of light flicker.</summary>
public class LightSwordScript : Component
{
    const float Quickness = 40, Least = 0.5f;

    Material? lightSwordMat;
    Color col;

    protected override void OnStart()
    {
        lightSwordMat = Object.Get<LineRenderer>()?.Material;
        col = lightSwordMat?.GetColor("_TintColor") ?? Color.White;
    }

    protected override void OnUpdate() => lightSwordMat?.SetColor("_TintColor", col.WithAlpha(Least + (1 - Least) * (1 + MathF.Sin(Time.Now * Quickness)) / 2));
}
