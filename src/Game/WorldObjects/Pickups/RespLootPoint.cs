using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A place where something to take appears: an item, a weapon, money or a boost. Its owner fills it, and streams what it holds.</summary>
public class RespLootPoint : WorldPickup, IStreamed
{
    const byte Nothing = 255;
    const float Turn = 50, Above = 0.6f, Larger = 1.6f;

    /// <summary>For so many seconds after a thing was taken, words may arrive by which it still lies here: its owner hadn't heard of that yet.</summary>
    const float LateNews = 2;

    /// <summary>What it holds.</summary>
    public FastInventar fi { get; private set; } = FastInventar.NONE;

    /// <summary>What it held last, also when that is taken; none if it never held anything.</summary>
    public FastInventar held { get; private set; } = FastInventar.NONE;

    /// <summary>Degrees a second.</summary>
    public float speedRotation = Turn;

    /// <summary>Lies below whatever must be taken by key, in the colour of its rarity.</summary>
    public MeshRenderer? ground;

    SceneObject? _lootGO;
    float _nextLootTime;
    float takenAt = float.NegativeInfinity;

    protected bool IsEmpty => fi.Type == InventarType.none;

    // ---- filling it ----

    /// <summary>Lays something out.</summary>
    public void DropItem(FastInventar entry)
    {
        fi = entry;
        if (!IsEmpty) held = entry;
        pickUpInCollision = entry.Type is InventarType.money or InventarType.boost;
        _lootGO?.Destroy();
        _lootGO = ModelOf(entry)?.Spawn(new Vector3(0, Above, 0), parent: Object);
        _lootGO?.SetLayerBelow(Layers.Spectator);
        if (!pickUpInCollision) _lootGO?.Transform.LocalScale *= Larger;
        if (ground is { } plate) (plate.Enabled, plate.Tint) = (!IsEmpty && !pickUpInCollision, GetColor());
        foreach (var part in _lootGO?.AllBelow<MeshRenderer>() ?? []) part.Outline = GetColor();
    }

    static Template? ModelOf(FastInventar entry) => entry.Type switch
    {
        InventarType.items => Zolt.ASS3?.gameItemsGO.ElementAtOrDefault(entry.Num),
        InventarType.weapons => Zolt.IS?.weaponParams.ElementAtOrDefault(entry.Num)?.go,
        InventarType.money => (Zolt.ASS3?.moneyStracts.FirstOrDefault(heap => heap.maxMoney >= entry.Num) ?? Zolt.ASS3?.moneyStracts.LastOrDefault())?.moneyPrefab,
        InventarType.boost => ShapeOf(BoostOf(entry))?.boostPrefab,
        _ => null,
    };

    /// <summary>Chooses what appears at an empty place.</summary>
    protected virtual void ChooseFromList() { }

    protected override void OnUpdate()
    {
        if (IsEmpty && IsMine && _nextLootTime <= Time.Now && Zolt.BCS?.getGameTypeConfig() is { localRespLoot: true }) ChooseFromList();
        if (_lootGO.IsAlive) _lootGO.Transform.Rotate(new Vector3(0, speedRotation * Time.Delta, 0));
    }

    // ---- taking it ----

    public override bool canPickup(PlayerScript ps) => !IsEmpty && _lootGO.IsAlive;

    public override string GetName() => fi.Type switch
    {
        InventarType.items => Localize.gameItemsNames.ElementAtOrDefault(fi.Num) ?? "",
        InventarType.weapons => Localize.weaponNames.ElementAtOrDefault(fi.Num) ?? "",
        InventarType.money => $"{fi.Num}$",
        _ => "",
    };

    public override Color GetColor() => Zolt.IS?.getRareColorByFI(fi, useSkin: false) ?? Color.White;

    protected override void Ask() => Ask(nameof(_Pickup), Array.IndexOf(Shapes, ShapeOf(BoostOf(fi))));

    /// <param name="index">the boost's place among the shapes of boosts; -1 for anything else</param>
    [RoomMessage(From.Anyone)]
    public void _Pickup(int index, MessageInfo info)
    {
        if (Zolt.BCS is not { } battle || !MayTake(info)) return;
        var taken = fi;
        var winner = Winner(info);
        if (taken.Type == InventarType.none) return;
        PickUpItem(index, battle);
        if (winner is not null) Grant(taken, winner, battle);
    }

    /// <summary>Empties the place for everybody.</summary>
    protected virtual void PickUpItem(int index, BattleControllerScript battle)
    {
        if (Shapes.ElementAtOrDefault(index)?.postEffect is { } effect) CachedObject.Instantiate(effect, Transform.Position, Quaternion.Identity);
        fi = FastInventar.NONE;
        takenAt = Time.Now;
        _nextLootTime = Time.Now + (battle.getGameTypeConfig()?.nextLookDelay ?? 0);
        ground?.Enabled = false;
        _lootGO?.Destroy();
        _lootGO = null;
    }

    static void Grant(FastInventar taken, PlayerScript winner, BattleControllerScript battle)
    {
        if (BoostOf(taken) is { } boost)
        {
            PlaySound(Zolt.ASS4?.boostPickUpSound.GetValueOrDefault(boost.boostType), winner);
            Boosts.Apply(boost, winner, Array.IndexOf(Shapes, ShapeOf(boost)), battle);
            return;
        }
        PlaySound(Zolt.ASS4?.lootPickUpSound.GetValueOrDefault(taken.Type), winner);
        if (taken.Type == InventarType.items) winner.GiveItem(taken);
        if (taken.Type == InventarType.money && battle.rules.LivesByFinds) winner.AddMoney(taken.Num);
        if (taken.Type == InventarType.weapons && Zolt.IS?.weaponParams.ElementAtOrDefault(taken.Num) is { } weapon)
            winner.GetNewWeapon(taken.Num, weapon.puckupAmount, null);
    }

    // ---- boosts ----

    static AssetsScript3.BoostSctruct[] Shapes => Zolt.ASS3?.boostsSctruct ?? [];

    static BoostDescObj? BoostOf(FastInventar entry) =>
        entry.Type == InventarType.boost ? Zolt.IS?.itemDesc.ElementAtOrDefault(entry.Num) as BoostDescObj : null;

    static AssetsScript3.BoostSctruct? ShapeOf(BoostDescObj? boost) => boost is null ? null : Array.Find(Shapes, shape => shape.type == boost.boostType);

    // ---- what it holds, for the others ----

    public void WriteState(StateWriter state)
    {
        state.Write(IsEmpty ? Nothing : (byte)fi.Type);
        state.Write((short)fi.Num);
    }

    public void ReadState(StateReader state, MessageInfo info)
    {
        var kind = state.ReadByte();
        var entry = new FastInventar(kind == Nothing ? InventarType.none : (InventarType)kind, state.ReadShort());
        // This is news from before it was taken: shown again, the thing could be taken a second time.
        if (IsEmpty && entry == held && Time.Now < takenAt + LateNews) return;
        if (entry != fi) DropItem(entry);
    }
}
