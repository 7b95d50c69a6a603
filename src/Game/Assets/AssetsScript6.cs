using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The lights that weapons carry.</summary>
public class AssetsScript6 : AssetBase
{
    public Template? flashLight, laserLight, sniperLight;

    protected override void OnCreate()
    {
        base.OnCreate();
        Zolt.ASS6 = this;
    }

    protected override void OnDestroy()
    {
        if (Zolt.ASS6 == this) Zolt.ASS6 = null;
    }
}
