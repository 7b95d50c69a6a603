using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A weapon: all its numbers. Lists have one value for each level that it can be raised to.</summary>
public sealed class WeaponParamsObj : IAsset
{
    public int id;

    // ---- looks ----

    public TexureRef? icon, hudicon;
    public GORef? go;

    /// <summary>The number of the avatar's pose.</summary>
    public int weaponType;

    // ---- ammunition ----

    /// <summary>Taken from the clip by one shot.</summary>
    public int UsingBullets;

    public int[] clipSize = [];
    public int currentClipSizeIndex;

    /// <summary>The seconds of a reload.</summary>
    public float reloadPerSec = 1;

    /// <summary>Comes with the weapon when it is picked up.</summary>
    public int puckupAmount = 50;

    /// <summary>As much as can be carried.</summary>
    public int maxAmount = 100;

    public int[] initialAmountArray = [];
    public int initialAmountIndex;

    // ---- shots ----

    /// <summary>Seconds from one shot to the next.</summary>
    public float[] DeltaShotArray = [];

    public int currentDeltaShotIndex;
    public float DeltaShot;
    public float[] Damage = [];
    public int currentDamageIndex;

    /// <summary>The level that it has been raised to.</summary>
    public int currentLevelIndex;

    /// <summary>A kill that goes deep bursts the body.</summary>
    public bool gibs;

    /// <summary>How a shot makes its projectiles.</summary>
    public InventoryScript.TypeBurst typeBurst;

    public float flySpeed = 20;
    public float[] burstAccuracyAngleFactor = [];

    // ---- aim ----

    /// <summary>Degrees.</summary>
    public float minAccuracyAngle, AccuracyAngle;

    public float Distance;

    /// <summary>Damage falls off beyond it.</summary>
    public float fatalDistance;

    /// <summary>Above 0.01 the spread grows with every shot.</summary>
    public float AccuracyOffset = 0.5f;

    public float AccuracyRestore = 1;
    public bool sniper;
    public bool TypeShootingSectorRestangle;

    /// <summary>The width of the sector on the ground; 0 takes the spread.</summary>
    public float displaceAccuracy;

    // ---- in the shop ----

    public InventoryScript.WeaponGroup weaponGroup;

    public bool hidden;
    public int needLevel;
    public int order;
    public int price;
    public CaseType caseType;
    public RareType rareType;

    /// <summary>The skins and modules offered for it.</summary>
    public List<WSkinDesc> upgrades = [];

    // ---- read by nothing ----

    /// <summary>Too heavy to sprint with.</summary>
    public bool heavy;

    /// <summary>Which of the names of ammunition the HUD shows.</summary>
    public int BulletsType;

    public float[] reloadTime = [];
    public int initialAmount = 50;
    public float delayFirstShot = 0.25f;
    public bool showAccuracy;
}
