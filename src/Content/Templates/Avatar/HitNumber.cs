using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The damage that rises over whoever is hit.</summary>
static class HitNumber
{
    const float Lasts = 0.8f;

    public static Template Build()
    {
        var text = new WorldText { OnTop = true };
        var number = new PointTextScript { textM = text, colors = [Color.Hex(0xFF6A5E), Color.Hex(0xFFFFFF), Color.Hex(0x7BE08A)] };
        return new Template(new SceneObject("hit number") { Parts = { text, number, new AutoDestroyScript { timeToDestroy = Lasts } } });
    }
}
