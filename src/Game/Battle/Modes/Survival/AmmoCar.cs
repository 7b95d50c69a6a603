using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>
/// Carries the supplies of a survival battle. The master keeps its health; what two want to take at once, the relay gives to the first.
/// </summary>
public class AmmoCar : Pawn, IStreamed
{
    const int Refill = 100;

    /// <summary>More damage than any monster does at once.</summary>
    const int HardestBlow = 40;

    /// <summary>The distance from the car's middle to whoever takes something off it, with what his way here may lag behind.</summary>
    const float Reach = 6;

    public int maxHealth = 1000;
    public int health { get; private set; }

    public ItemProxy[] respItems = [];
    public SoundSource? sirenSource;

    /// <summary>The car while it can be used, and the wreck that takes its place.</summary>
    public required SceneObject whole, wreck;

    /// <summary>When each supply is there again.</summary>
    float[] _activateTime = [];

    /// <summary>Counts as the player's own side, so that he never takes aim at it.</summary>
    public override int getTeam() => Zolt.BCS?.ps?.team ?? MonsterTeam;

    protected override void OnCreate()
    {
        bloodType = 1;
        health = maxHealth;
        _activateTime = new float[respItems.Length];
    }

    /// <summary>Hides the car in all other game types: maps hold it for every battle.</summary>
    protected override void OnStart()
    {
        onlineId = view?.ViewId ?? 0;
        Object.ActiveSelf = Zolt.BCS is { gameType: GameType.survival };
    }

    protected override void OnUpdate()
    {
        for (var slot = 0; slot < respItems.Length; slot++)
            if (respItems[slot].type != ItemProxy.RespItemType.mine && Time.Now > _activateTime[slot]) respItems[slot].Object.ActiveSelf = true;
    }

    // ---- supplies ----

    /// <summary>Mines come back with each wave.</summary>
    public void RestoreMine()
    {
        foreach (var slot in respItems)
            if (slot.type == ItemProxy.RespItemType.mine) slot.Object.ActiveSelf = true;
    }

    public void PlaySiren() => sirenSource?.Play();

    public void ActivateSlot(ItemProxy slot, PlayerScript avatar)
    {
        if (slot.Object.ActiveSelf) Tell(nameof(_ActivateSlot), Receivers.AllInOrder, Array.IndexOf(respItems, slot));
    }

    [RoomMessage(From.Anyone)]
    void _ActivateSlot(int number, MessageInfo info)
    {
        if (Zolt.BCS is not { } battle || dead || respItems.ElementAtOrDefault(number) is not { Object.ActiveSelf: true } slot || !Counts(info, battle)) return;
        slot.Object.ActiveSelf = false;
        _activateTime[number] = Time.Now + ((battle.gameTypeController as Survival)?.config.carRespItemsTime ?? 0);
        if (info.Sender is { IsLocal: true } && battle.ps is { dead: false } taker) Give(slot, taker);
    }

    /// <summary>
    /// Whether a message about a supply counts: its sender must live and stand beside the car, unless it tells a late comer what is gone.
    /// </summary>
    bool Counts(MessageInfo info, BattleControllerScript battle) => info.Sender is not { IsLocal: false } taker || battle.NO.IsAnswer(info)
        || PlayerScript.IsAnyNear(taker, Transform.Position, Reach);

    /// <summary>Tells a player who comes late what was taken.</summary>
    public void TellLate(Player asker)
    {
        foreach (var (number, slot) in respItems.Index())
            if (!slot.Object.ActiveSelf) view?.Send(nameof(_ActivateSlot), asker, number);
    }

    static void Give(ItemProxy slot, PlayerScript taker)
    {
        if (Zolt.ASS4 is { pickupSounds: [var sound, ..] }) Zolt.PlayClip(sound);
        if (slot.type == ItemProxy.RespItemType.health) taker.GetHealth(PlayerScript.HealthGroup, Refill);
        else if (slot.type == ItemProxy.RespItemType.ammo) taker.GetNewBullets();
        else taker.GiveItem(slot.entry);
    }

    // ---- damage ----

    /// <summary>Friends don't shoot it down, as they don't shoot each other.</summary>
    [Hears(Messages.Damage)]
    public void ApplyDamage(DamageMessage hit)
    {
        Zolt.WHS?.PlayWorldSparks(hit.damagePos, hit.damageDir, SoundMaterialType.metal);
        if (!dead && hit.id_killer <= DamageMessage.NoKiller) Tell(nameof(_ApplyDamage), Receivers.Master, (int)hit.damage);
    }

    [RoomMessage(From.Anyone)]
    void _ApplyDamage(int damage, MessageInfo info)
    {
        if (info.Sender is { IsLocal: false }) damage = Math.Min(damage, HardestBlow);
        if (damage > 0 && Hits.Judges(this)) SetHealth(health - damage);
    }

    /// <summary>Takes the car's health, also from the stream: so a player who comes late finds the wreck.</summary>
    void SetHealth(int left)
    {
        health = Math.Max(0, left);
        if (health > 0 || dead) return;
        dead = true;
        (whole.ActiveSelf, wreck.ActiveSelf) = (false, true);
        Blast.Show(null, Transform.Position);
    }

    public void WriteState(StateWriter state) => state.Write(health);
    public void ReadState(StateReader state, MessageInfo info) => SetHealth(state.ReadInt());
}
