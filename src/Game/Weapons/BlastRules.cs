namespace Vantor.Game;

/// <summary>How an explosive spreads its damage.</summary>
/// <param name="Core">The share of the radius within which it does all of its damage.</param>
/// <param name="Gentle">Beyond the core the damage falls from the whole; otherwise from what the distance leaves.</param>
/// <param name="Walls">Walls shield from it.</param>
public sealed record BlastRules(float Core, bool Gentle, bool Walls)
{
    const float BodyOfCharge = 0.7f, BodyOfBullet = 0.2f, BodyOfTnt = 0.8f;

    public static readonly BlastRules
        Charge = new(BodyOfCharge, Gentle: false, Walls: true),
        Bullet = new(BodyOfBullet, Gentle: true, Walls: true),
        Tnt = new(BodyOfTnt, Gentle: false, Walls: true),
        Missile = new(0, Gentle: false, Walls: false),
        Effect = new(0, Gentle: false, Walls: false);

    public static BlastRules Grenade(float core) => new(core, Gentle: true, Walls: true);

    /// <param name="share">of the radius, from the middle to the victim</param>
    public float Factor(float share) => share <= Core ? 1 : MathF.Max(0, 1 - (Gentle ? share - Core : share));
}
