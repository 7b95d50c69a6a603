using System.Numerics;
using System.Runtime.InteropServices;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// A foe that nobody steers: it looks for somebody, goes there and strikes. The client that made it runs it and keeps its health; all
/// others follow.
/// </summary>
public partial class MonsterScript : Pawn
{
    public const string Tag = "Monster";

    const int NoRespawn = -1;

    static readonly List<MonsterScript> all = [];

    /// <summary>All monsters of the loaded scenes; the dead are among them for a moment.</summary>
    public static ReadOnlySpan<MonsterScript> All => CollectionsMarshal.AsSpan(all);

    public static int CountLiving()
    {
        var living = 0;
        foreach (var monster in all)
            if (!monster.dead) living++;
        return living;
    }

    const int Demon = 4;                         // it has a bonus of its own

    /// <summary>The monster's kind, as its place in the list of monsters.</summary>
    public int monsterNum;

    /// <summary>The spawn point that it came from, or -1.</summary>
    public int createdFromRespawnNum { get; private set; } = NoRespawn;

    /// <summary>The number that a monster's hits carry as their dealer's: below 0, so never a player's.</summary>
    public int id => -onlineId;

    /// <summary>This client runs it.</summary>
    protected bool isOwn => Hits.Judges(this);

    protected IMonsterMoveScript mover => field ??= Object.Get<IMonsterMoveScript>() ?? throw new InvalidOperationException($"'{Object.Name}' can't walk.");
    protected Animator? anim { get; private set; }

    protected override void OnCreate()
    {
        type = Remote;                           // no player is it, on any client
        anim = Object.GetBelow<Animator>();
    }

    protected override void OnEnable() => all.Add(this);
    protected override void OnDisable() => all.Remove(this);

    protected override void OnStart()
    {
        onlineId = view?.ViewId ?? 0;
        health = maxHealth;
        correctPlayerPos = Transform.Position;
        correctPlayerRot = Transform.Rotation;
        lastUpdateTime = Time.Now;
        nextRoarTime = Time.Now + 0.5f;
        isAngry = Zolt.OH is not { tempMap: { GameType: GameType.mission, missionType: MissionType.reachTheExit or MissionType.findNitems } };
        if (!isOwn)
        {
            mover.Slave();
            return;
        }
        mover.SetPathFinderParams(runSpeed);
        if (Zolt.BCS?.lostMonsters.Remove(onlineId, out var last) != true || Net.Client.ObjectOf(onlineId) is not { IsBack: true }) return;
        if (last.Health > 0) GoOn(last.Place, last.Health);
        else StayDead();
    }

    protected override void OnDestroy()
    {
        if (!dead && health > 0 && !Net.Client.InRoom) Zolt.BCS?.lostMonsters[onlineId] = (Transform.Position, health);
    }

    /// <summary>Goes on after a broken link, which heals no monster and sets none back.</summary>
    void GoOn(Vector3 place, int left)
    {
        mover.SetPosition(place);
        health = left;
    }

    // ---- set by the client that makes it ----

    public void SetRespawnNum(int idRespawn) => createdFromRespawnNum = idRespawn;

    // ---- its life ----

    protected override void OnUpdate()
    {
        if (dead || Zolt.BCS is not { } battle) return;
        if (freezed || isBlocked)
        {
            mover.Stop();
            anim?.Set("Speed", 0);
            return;
        }
        Roar();
        if (isOwn) Live(battle);
        else if (Net.Client.InRoom) Follow(battle);          // once the link is lost it is nobody's, and about to go
    }

    void Live(BattleControllerScript battle)
    {
        if (Time.Now > nextThink)
        {
            nextThink = Time.Now + Chance.Between(0.3f, 0.7f);
            Think(battle);
        }
        UpdateMonsterAttack(battle);
        anim?.Set("Speed", mover.moveDirection.Length());
        Face();
    }

    // ---- frost, and the end of a battle ----

    bool isBlocked;

    /// <summary>Takes the message of frost that has struck the monster: everybody sees it stand still.</summary>
    [Hears(Messages.Freeze)] public void Freeze(FreezeStruct frost) => Freezing((short)MathF.Ceiling(frost.freezeTime));

    /// <summary>Lets the monster stand still for good, on this client.</summary>
    public void Block() => isBlocked = true;
}
