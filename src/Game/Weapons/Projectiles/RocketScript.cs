namespace Vantor.Game;

/// <summary>A rocket: it flies at its own speed, and bursts at the first thing that it meets.</summary>
public class RocketScript : BulletGOScript
{
    public float flySpeed = 25;

    public RocketScript() => (explosiveBullets, explosionRadius) = (true, 4);

    protected override float Speed => flySpeed;
    protected override BlastRules Rules => BlastRules.Charge;
}
