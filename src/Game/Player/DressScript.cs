using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Gives a bare figure the looks of a skin, and clothes.</summary>
public class DressScript : Component
{
    const int Places = 32, MostClothes = 7, FirstClothes = 3;

    /// <summary>What is worn, by <see cref="ClothesPlace"/>.</summary>
    public readonly SceneObject?[] clothesTypeGO = new SceneObject?[Places];

    /// <summary>The armour of head, body and feet, and the set that all three belong to.</summary>
    public readonly ArmorDescObj?[] ado = new ArmorDescObj?[3];
    public ArmorDescObj.SetKind setKind;

    readonly List<SceneObject> partsOfSkin = [];         // of the skin: hair and hats

    public static string Text(int skin, int[] clothes) => $"{skin};0;-1;{DataUtils.Join(clothes, ';')}";

    /// <param name="dress">Skin, colour and type, then the numbers of the clothes, separated by ";". -1 is an empty slot.</param>
    [Hears(Messages.Dress)]
    public void DressSkin(string dress)
    {
        foreach (var worn in clothesTypeGO) worn?.DestroyNow();
        Array.Clear(clothesTypeGO);
        var fields = dress.Split(';');
        if (fields.Length < FirstClothes
            || !int.TryParse(fields[0], out var skin) || !int.TryParse(fields[1], out _) || !int.TryParse(fields[2], out _))
        {
            Log.Error($"Nobody can wear \"{dress}\".");
            return;
        }
        TakeLooksOf(skin);
        Array.Clear(ado);
        foreach (var id in fields.Skip(FirstClothes).Take(MostClothes)) PutOn(TryConvert.ToInt32(id));
        MakeRoomOnHead();
        var isSet = ado is [{ } head, { } body, { } feet] && head.setKind == body.setKind && head.setKind == feet.setKind;
        setKind = isSet && ado[0] is { } first ? first.setKind : ArmorDescObj.SetKind.None;
    }

    // ---- the skin ----

    void TakeLooksOf(int skin)
    {
        if ((Template?)Zolt.IS?.skins.ElementAtOrDefault(skin)?.body is not { } body) return;
        foreach (var part in partsOfSkin) part.DestroyNow();
        partsOfSkin.Clear();
        TakeShapes(Object, body.Prototype);
    }

    /// <summary>Bone by bone. What the other figure has beyond the bones is hung on this one.</summary>
    void TakeShapes(SceneObject bone, SceneObject other)
    {
        foreach (var part in other.Children)
        {
            if (bone.Child(part.Name) is { } own)
            {
                own.Get<MeshRenderer>()?.Mesh = part.Get<MeshRenderer>()?.Mesh;
                TakeShapes(own, part);
                continue;
            }
            var hung = new Template(part).Spawn(part.Transform.LocalPosition, parent: bone);
            hung.SetLayerBelow(bone.Layer);
            partsOfSkin.Add(hung);
        }
    }

    /// <summary>Hair and hats of the skin give way to what is worn in the same place; a beard stays under a cap.</summary>
    void MakeRoomOnHead()
    {
        if (clothesTypeGO[(int)ClothesPlace.head] is not { Parent: { } head } worn) return;
        var taken = SpaceOf(worn, head);
        foreach (var part in partsOfSkin)
            if (part.Parent == head) part.ActiveSelf = !SpaceOf(part, head).Touches(taken);
    }

    /// <summary>The box around something, as its bone sees it. Nothing is drawn turned against its bone.</summary>
    static Bounds SpaceOf(SceneObject thing, SceneObject bone)
    {
        var space = Bounds.None;
        foreach (var renderer in thing.AllBelow<MeshRenderer>(inactiveToo: true))
        {
            if (renderer.Mesh?.Bounds is not { Empty: false } box) continue;
            var joint = bone.Transform.PointToLocal(renderer.Transform.Position);
            space = space.With(new Bounds(box.Min + joint, box.Max + joint));
        }
        return space;
    }

    // ---- clothes ----

    void PutOn(int id)
    {
        if (Zolt.IS is not { } catalogue) return;
        if (Zolt.ASS5?.playerDress.ElementAtOrDefault(id)?.Prototype.Get<DressItemsScript>() is not { } clothes) return;
        var record = catalogue.dressItems.ElementAtOrDefault(id);
        var slot = record is null ? -1 : Array.IndexOf(InventoryDressDesc.drawItemsOrder, record.group);
        if (slot >= 0 && slot < ado.Length) ado[slot] = record as ArmorDescObj;
        foreach (var (piece, place) in clothes.pieces.Zip(clothes.transformToBind))
            if (Object.Find(catalogue.clothesTransforms[(int)place]) is { } bone) Hang(piece, bone, ref clothesTypeGO[(int)place]);
    }

    static void Hang(Template piece, SceneObject bone, ref SceneObject? place)
    {
        place?.DestroyNow();
        place = piece.Spawn(parent: bone);
        place.SetLayerBelow(bone.Layer);
    }
}
