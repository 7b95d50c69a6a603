using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The players' figure, its clothes and its looks.</summary>
public class AssetBundle5 : AssetBase
{
    public Template? playerModel;

    /// <summary>The clothes by their number in the catalogue.</summary>
    public Template?[] playerDress = [];

    public AnimatorGraph? rta;

    protected override void OnCreate()
    {
        base.OnCreate();
        Zolt.ASS5 = this;
        if (playerModel is not null) relayObjects = [playerModel, .. relayObjects];
    }

    protected override void OnDestroy()
    {
        if (Zolt.ASS5 == this) Zolt.ASS5 = null;
    }
}
