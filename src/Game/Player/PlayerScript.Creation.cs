using System.Collections;
using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// How an avatar comes to exist on each client, and what begins with each of its lives.
partial class PlayerScript
{
    const float LongestUnseen = 1;

    /// <summary>The user id of its player.</summary>
    public string uid { get; private set; } = "";

    /// <summary>The ear of the avatar's player; only the local avatar has one.</summary>
    public Ear? listener { get; private set; }

    bool initialized, awaited;
    string? _playerName;

    /// <summary>What everybody calls its player.</summary>
    public string playerName => _playerName ??= owner is { } player && player.Properties.ContainsKey(RoomKeys.Nickname) ? RoomPlayers.NameOf(player) : "";

    /// <summary>Readies it once; whoever makes an avatar calls it right away.</summary>
    public void Init()
    {
        if (initialized) return;
        initialized = true;
        if (owner is not null && isLocal) cameraComp?.Object.ActiveSelf = true;
        if (owner is RelayBotPlayer && viewType == Local) Object.Add(Zolt.BCS?.gameTypeController?.MakeBot() ?? new BotScript());
    }

    protected override void OnStart()
    {
        if (Zolt.BCS is not { } battle)
        {
            Log.Error("An avatar stands still: there is no battle for it.");
            return;
        }
        Steer(myTransform.Position, myTransform.Rotation, Vector3.Zero);
        Turn(myTransform.LocalAngles.Y);
        if (owner is { } player)
        {
            player.Tag = this;
            if (player.Name.Length > 0) uid = player.Name;
        }
        Init();
        LookWhetherDead(battle);
        if (isLocal) StartLocal(battle);
        else StartRemote();
        battle.PlayerSpawned(this);
        ShowName(!dead);
        playerStatusBar?.SetOwner(this);
        if (dead) BecomeDead();
    }

    protected override void OnDestroy()
    {
        LeaveFlag();
        if (owner is RelayBotPlayer record) Zolt.BCS?.DeleteBot(record);
    }

    void StartLocal(BattleControllerScript battle)
    {
        if (Zolt.GPS is { } profile)
        {
            BeCharacter(profile.playerChar);
            ReadCareer(profile);
            vitals.Begin(MaxHealthOf(profile));
        }
        Object.Layer = Layers.ThisPlayer;
        if (cameraComp is { } eye) Object.Add(new SceneObject("ear") { Parts = { (listener = new Ear { eye = eye.Transform }) } });
        var last = battle is { isReconnecting: true, ps: { } former } && former != this ? former : null;
        battle.ps = this;
        PlayerDressSkin();
        SetView(true);
        Zolt.IS?.resetInventory();
        battle.hud?.BeginGame(battle);
        if (last is not null && owner is { } player) TakeBack(last, player, battle);
        SynhronizePlayer();
        Spawn(battle);
        if (last is { dead: false, health: > 0 }) KeepBelongings(last, battle);
    }

    /// <summary>
    /// Goes on with what the player had reached before his link broke: his last avatar knows that best, also what the room never heard.
    /// </summary>
    void TakeBack(PlayerScript last, Player player, BattleControllerScript battle)
    {
        TakeOverScore(last);
        SetTeam(last.team);
        if (!dead && last is { dead: true, delayRespawned: false }) TellFall(last, battle);
        GoBack(player, battle);
        battle.generalBotIndex = 0;                      // its bots are made anew
    }

    /// <summary>
    /// Takes over health, weapons and finds of the last avatar: a broken link heals nobody, loads no weapon and takes nothing away.
    /// </summary>
    void KeepBelongings(PlayerScript last, BattleControllerScript battle)
    {
        vitals.Hurt(maxHealth - last.health);
        supplies.TakeOver(last.supplies);
        if (battle.rules.LivesByFinds)
        {
            slots.TakeOver(last.slots);
            battle.hud?.SetItemIcon(fromPlayer: true);
        }
        else slots.TakeFinds(last.slots);
        ChoseFirstAvailWeapon();
        hand.LoadAs(last.hand);
    }

    /// <summary>Puts the avatar where it was last, on the client that steers it. The others may take it for dead, as it may have been.</summary>
    public void GoBack(Player player, BattleControllerScript battle)
    {
        if (battle.positionPool.TryGetValue(player.Name, out var place)) MoveTo(place);
        if (!dead) Tell(nameof(_Respawn), Receivers.Others, myTransform.Position);
    }

    int MaxHealthOf(GameParamsScript profile) =>
        Zolt.IS?.chars.ElementAtOrDefault(_playerChar)?.health.ElementAtOrDefault(profile.charLevel[_playerChar]) ?? playerConfig.maxHealth;

    void StartRemote()
    {
        Object.Layer = Layers.Player;
        Run(Appear());
        _ReadSynhronizePlayer(null);
        if (view?.Owner is { } real && real.TryGet(RoomKeys.Weapon, out long weapon) && weapon != WeaponScript.emptySetupCode) ChangeWeapon(weapon);
    }

    /// <summary>Shows the avatar once the room knows its player's clothes, or after a second: nobody is seen in somebody else's.</summary>
    IEnumerator Appear()
    {
        awaited = true;
        SetView(false);
        var latest = Time.Now + LongestUnseen;
        do yield return null;
        while (Time.Now < latest && !IsDescribed);
        awaited = false;
        SetView(true);
        ShowName(isUp);
    }

    bool IsDescribed => owner is RelayBotPlayer record ? Net.Client.Room?.Properties.ContainsKey(record.Name) != false
        : owner is { } player && player.Properties.ContainsKey(RoomKeys.Team) && player.Properties.ContainsKey(RoomKeys.Skin);

    /// <summary>A new life begins.</summary>
    public void Spawn(BattleControllerScript battle)
    {
        trigger.ForgetLastShot();
        NoteNews();
        controller?.DetectsCollisions = true;
        controller?.Enabled = !isDriveTransport;         // whoever is back from a broken link has kept his seat
        if (viewType == Local) SetInvulnerabilityTime(battle.damegeDelay);
        bones?.ActiveSelf = true;
        if (isLocal) battle.bonusCounters.Reset();
        if (isLocal && bones is not null) DisableRigid(bones);
        Arm(battle);
    }

    void Arm(BattleControllerScript battle)
    {
        slots.Begin(StartingSlots(battle));
        if (viewType != Local) ChangeWeapon(heardWeapon);
        if (isLocal) _RestoreInventory(true);
        else if (viewType == Local) BotRestoreInventory(true);
        if (isLocal) battle.hud?.SetItemIcon(fromPlayer: true);
        ChoseFirstAvailWeapon();
    }

    /// <summary>Bots have slots of their own, and what others carry comes from them.</summary>
    FastInventar[] StartingSlots(BattleControllerScript battle)
    {
        if (isLocal && battle.tutorialGO.IsAlive) return TutorialSlots();
        if (!isLocal) return MakeBotInventory();
        return battle.gameTypeController?.MakeInventory() ?? [.. (Zolt.GPS?.fastInventar ?? new FastInventar[Slots]).Take(Slots)];
    }

    static FastInventar[] TutorialSlots()
    {
        var slots = QuickSlots.Empty();
        slots[MainSlot] = KnownEntries.TrainingRifle;
        slots[ItemSlot] = KnownEntries.FragGrenade;
        return slots;
    }

    /// <summary>Removes the boxes that shots hit.</summary>
    public static void DisableRigid(SceneObject bones)
    {
        foreach (var box in bones.AllBelow<Collider>(inactiveToo: true)) box.Object.DestroyNow();
    }

    /// <summary>Nothing is ever seen in first person: false hides the avatar, as before a battle royale begins.</summary>
    public void SetView(bool seen)
    {
        skin?.ActiveSelf = seen && !dead && !awaited && Zolt.BCS is not { startInvisible: true };
        if (isLocal) folow?.SetPosition(CalcOffsetToCam());
    }
}
