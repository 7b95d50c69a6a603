using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The icons of items, skins, clothes, money and leagues.</summary>
public class AssetsScript2 : AssetBase
{
    public Texture?[] gameItemsTex = [], specItemsInvTex = [], bonusTex = [];
    public Texture?[] inventarSkinsTex = [], inventarClothesHeadTex = [], moneyIcon = [];
    public Texture[] ligaTex = [];
    public Texture? frags, kills, mission;

    /// <summary>How league pictures are drawn.</summary>
    public Material? defLigaMat;

    protected override void OnCreate()
    {
        base.OnCreate();
        Zolt.ASS2 = this;
        var icons = Zolt.RM;
        icons.gameItemsTex = gameItemsTex;
        icons.specItemsInvTex = specItemsInvTex;
        icons.bonusTex = bonusTex;
        (icons.frags, icons.kills, icons.mission) = (frags, kills, mission);
        icons.inventarSkinsTex = inventarSkinsTex;
        icons.inventarClothesHeadTex = inventarClothesHeadTex;
        icons.moneyIcon = moneyIcon;
        icons.ligaMat = [.. ligaTex.Select(picture => new Material(defLigaMat?.Kind ?? MaterialKind.Transparent, picture))];
    }

    protected override void OnDestroy()
    {
        if (Zolt.ASS2 == this) Zolt.ASS2 = null;
    }
}
