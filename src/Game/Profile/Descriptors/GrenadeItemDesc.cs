namespace Vantor.Game;

/// <summary>Something that is thrown and explodes.</summary>
public class GrenadeItemDesc : ItemDescObj
{
    public float damage = 260;
    public float explosionRadius = 10;

    /// <summary>The distance up to which it does its whole damage.</summary>
    public float radiusMaxDamage = 0.3f;
}
