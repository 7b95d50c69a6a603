using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows the picture of a catalogue entry, or any of a bundle; until it has arrived a spinner turns in its place.</summary>
public sealed class EntryPicture : Component
{
    const float SpinnerScale = 0.6f;

    FastInventar entry = FastInventar.NONE;
    int offset;
    SceneObject? loading;

    /// <summary>A picture of "Assets2" to show instead of an entry's, such as "Icons/Marks/flag.png".</summary>
    public string file = "";

    /// <param name="offset">For money the picture of that amount; -1 shows a weapon without its skin.</param>
    public void Show(FastInventar entry, int offset = 0)
    {
        (this.entry, this.offset, file) = (entry, offset, "");
        Object.Get<Picture>()?.Texture = null;
        Zolt.SS?.require(entry.Type is InventarType.weapons or InventarType.weaponSkin ? "Weapons" : "Assets2");
        Look();
    }

    /// <summary>A picture of any bundle.</summary>
    public void Show(string bundle, string path)
    {
        if (file == path) return;
        file = path;
        Object.Get<Picture>()?.Texture = null;
        Zolt.SS?.require(bundle);
        Look();
    }

    protected override void OnEnable() => Look();

    [Hears(Messages.BundleLoaded)]
    void Look()
    {
        if (entry == FastInventar.NONE && file == "" || Object.Get<Picture>() is not { Texture: null } picture) return;
        picture.Texture = file != "" ? ResourceManager.LoadAsset<Texture>(file) : Zolt.RM.getTextureByFI(entry, offset);
        if (picture.Texture is null) Wait(picture);
        else loading?.ActiveSelf = false;
    }

    void Wait(Picture picture)
    {
        if (loading is null && TeskMenu.instance?.loadingPrefab is { } sign)
        {
            loading = sign.Spawn(parent: Object);
            loading.Transform.LocalScale = new Vector3(SpinnerScale);
            loading.Transform.LocalPosition = picture.Bounds.Center;
        }
        loading?.ActiveSelf = true;
    }
}
