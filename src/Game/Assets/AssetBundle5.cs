using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The players' figure, its clothes and its looks.</summary>
public class AssetBundle5 : AssetBase
{
    public Template? playerModel;

    /// <summary>By number of the clothes.</summary>
    public Template?[] playerDress = [];

    public AnimatorGraph? rta;

    /// <summary>By skin; the second for the blue team.</summary>
    public Material[] playerMaterial = [], playerMaterialBlue = [];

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
