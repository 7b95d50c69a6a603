using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The models of the game's items and the effects of battles.</summary>
public class AssetsScript3 : AssetBase
{
    /// <summary>The models of game items and special items by their number.</summary>
    public Template?[] gameItemsGO = [], specItemsGO = [];

    /// <summary>The pictures that cover the whole screen.</summary>
    public Texture? darkness, underWaterTex, white;

    public Template? sparksGroundBullet, sparksMetal, laserDot, bloodSplash, bloodGibs;
    public Template[] bloodSplashFromBullets = [];
    public Template? flagCapturedEffect, explosion, TickZone, bulletHole;

    /// <summary>The fireworks over a player who has won.</summary>
    public Template? fireworks;

    public Material? leadMat;

    /// <summary>A boost: how it lies on the ground, what taking it leaves, and how it shows on its bearer.</summary>
    public sealed record BoostSctruct(BoostDescObj.BoostType type, Template boostPrefab, Template? postEffect = null, Template? displayState = null);

    /// <summary>A heap of money, for sums up to this one.</summary>
    public sealed record MoneyStract(int maxMoney, Template moneyPrefab);

    /// <summary>The kinds of vehicles that a map's points bring; rooms know them too.</summary>
    public Template[] transportTemplates = [];

    public BoostSctruct[] boostsSctruct = [];
    public MoneyStract[] moneyStracts = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        Zolt.ASS3 = this;
    }

    protected override void OnDestroy()
    {
        if (Zolt.ASS3 == this) Zolt.ASS3 = null;
    }
}
