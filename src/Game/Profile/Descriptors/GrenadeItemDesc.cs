namespace Vantor.Game;

/// <summary>Something that is thrown and explodes.</summary>
public class GrenadeItemDesc : ItemDescObj
{
    public float damage = 260;
    public float explosionRadius = 10;

    /// <summary>Who stands so near takes the whole damage.</summary>
    public float radiusMaxDamage = 0.3f;
}
