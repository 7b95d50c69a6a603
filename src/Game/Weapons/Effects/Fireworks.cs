using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Lets one rocket after the other go up.</summary>
public class Fireworks : Component
{
    /// <summary>One that waits for its time, and those that wait for it.</summary>
    public sealed class FireworksDesc
    {
        /// <summary>Switched off until then.</summary>
        public required SceneObject Fireworks { get; init; }

        /// <summary>Seconds.</summary>
        public float timeRemaining;

        public FireworksDesc[] FireworkDesc = [];

        /// <summary>One step of the countdown.</summary>
        public void start()
        {
            if (timeRemaining <= 0)
            {
                foreach (var next in FireworkDesc) next.start();
                return;
            }
            timeRemaining -= Time.Delta;
            if (timeRemaining <= 0) Fireworks.ActiveSelf = true;
        }
    }

    public FireworksDesc[] FireworkDesc = [];

    protected override void OnUpdate()
    {
        foreach (var firework in FireworkDesc) firework.start();
    }
}
