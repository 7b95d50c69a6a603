using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Lets one rocket after the other go up.</summary>
public class Fireworks : Component
{
    /// <summary>A rocket with the seconds that it waits, and those that follow it.</summary>
    public sealed class FireworksDesc
    {
        /// <summary>The rocket's effect, switched off until its time has come.</summary>
        public required SceneObject Fireworks { get; init; }

        /// <summary>Seconds.</summary>
        public float timeRemaining;

        public FireworksDesc[] FireworkDesc = [];

        /// <summary>Counts one frame down; afterwards it does so for the rockets that follow.</summary>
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
