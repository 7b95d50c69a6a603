using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Arrows around the figure towards whoever hurts it.</summary>
public class DamageSprite : Component
{
    public void ShowDamageSprite(float time, Vector3 source) { }
}
