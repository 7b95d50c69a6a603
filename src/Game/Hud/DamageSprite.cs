using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Arrows around the figure towards whoever hurts it. Each hit lights the next one, or again the one that points there; it fades.</summary>
public class DamageSprite : Component
{
    const float SameWay = 0.97f;           // the cosine between two that would cover each other
    const float Before = 55, Nearest = 40;

    int index;

    public required Sprite[] damages;

    /// <summary>From the figure to its arrows; they stay before whoever stands nearer, or he could not be aimed at.</summary>
    public required float radius;

    public float damageDelay = 2;

    /// <summary>An arrow of the ring, and the hit that it shows.</summary>
    public sealed class Sprite
    {
        /// <summary>Turns the arrow around the ring's middle.</summary>
        public required SceneObject Rotate;

        public required Engine.Ui.Sprite sprite;
        public float lastDamageTime = float.MinValue;
        public Vector3 lastDamagePos;
    }

    public void ShowDamageSprite(float time, Vector3 source, PlayerScript victim)
    {
        var arrow = Lit(victim.Transform.Position, source);
        if (arrow is null)
        {
            arrow = damages[index];
            index = (index + 1) % damages.Length;
        }
        (arrow.lastDamageTime, arrow.lastDamagePos) = (time, source);
    }

    Sprite? Lit(Vector3 own, Vector3 source) => Array.Find(damages, arrow =>
        Time.Now - arrow.lastDamageTime < damageDelay && Vector2.Dot(Way(own, source), Way(own, arrow.lastDamagePos)) > SameWay);

    static Vector2 Way(Vector3 from, Vector3 to) =>
        to.X == from.X && to.Z == from.Z ? Vector2.Zero : Vector2.Normalize(new Vector2(to.X - from.X, to.Z - from.Z));

    protected override void OnLateUpdate()
    {
        if (Zolt.BCS?.ps is not { } avatar || Camera.Main is not { } camera) return;
        var own = ScreenMarks.Place(camera, avatar.Transform.Position + Vector3.UnitY);
        Transform.LocalPosition = new Vector3(own, 0);
        foreach (var arrow in damages)
        {
            var age = Time.Now - arrow.lastDamageTime;
            arrow.Rotate.ActiveSelf = age < damageDelay;
            if (age >= damageDelay) continue;
            var angle = ScreenMarks.Angle(camera, avatar.Transform.Position, arrow.lastDamagePos);
            arrow.Rotate.Transform.LocalAngles = new Vector3(0, 0, angle);
            var far = Vector2.Distance(own, ScreenMarks.Place(camera, arrow.lastDamagePos + Vector3.UnitY));
            arrow.sprite.Transform.LocalPosition = new Vector3(Math.Clamp(far - Before, Nearest, radius), 0, 0);
            arrow.sprite.Alpha = (1 - age / damageDelay) * Math.Clamp((far - Nearest) / Before, 0, 1);
        }
    }
}
