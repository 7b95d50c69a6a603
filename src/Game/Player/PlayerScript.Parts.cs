using System.Numerics;

namespace Vantor.Game;

// What is agreed between the avatar's duties. Each of these members moves into the file of its duty as that is written.
partial class PlayerScript
{
    public float stamina = 100, maxStamina = 100;

    /// <summary>Makes something thrown come down where he points.</summary>
    Vector3 ThrowForce => myTransform.Forward;

    void _ThrowGrenade(MagicGrenade grenade, float speed, Vector3 direction) { }
}
