using Vantor.Engine;

namespace Vantor.Game;

/// <summary>How a character can look.</summary>
public sealed class SkinDescObj : IAsset
{
    public int id;
    public TexureRef? r;

    /// <summary>A figure that looks like it.</summary>
    public GORef? body;

    public int price;
    public bool hidden;
    public CaseType caseType;

    /// <summary>Players who don't own the skin are offered it only up to the profile's <see cref="GameParamsScript.minCopyright"/>.</summary>
    public CopyrightType copy;

    /// <summary>How many pieces make the skin whole.</summary>
    public int needCount = 1;

    public RareType rareType;

    /// <summary>The player owns it.</summary>
    public bool hasItem => Zolt.GPS is { } profile && profile.playerSkins[id] >= needCount;
}
