namespace Vantor.Game;

/// <summary>
/// The messages that objects send each other by name. Who wants to hear one marks a method, as in "[Hears(Messages.Damage)]"; what comes with it
/// is the method's parameter.
/// </summary>
public static class Messages
{
    // ---- to everybody (Zolt.SendMonoMessage) ----

    /// <summary>From the profile: another character, skin or clothes are worn, or he was trained.</summary>
    public const string CharacterChanged = "UpdateChar";

    /// <summary>From the profile after a new name was asked for: the server's answer, which begins with 1 if it was taken.</summary>
    public const string NameChanged = "UpdateName";

    /// <summary>From the profile, whatever changed the player's money.</summary>
    public const string MoneyChanged = "MoneyUpdate";

    /// <summary>From the profile: a battle's report was answered, with the player's experience, level and rating.</summary>
    public const string CareerChanged = "CareerUpdate";

    /// <summary>From profile and catalogue: the player has other game items or special items.</summary>
    public const string ItemsChanged = "ItemsCubesUpdate";

    /// <summary>From profile and catalogue: the player has other weapons, or a weapon got better or looks different.</summary>
    public const string WeaponsChanged = "WeaponsUpdate";

    /// <summary>From profile and catalogue: the marks of new content may have changed.</summary>
    public const string NewContent = "NotifyUpdate";

    /// <summary>From the profile: something may be bought or played below its level.</summary>
    public const string Unlocked = "UnlockEvent";

    /// <summary>From the catalogue: an ability was raised.</summary>
    public const string AbilitiesChanged = "UpgradeParamRecountBonuces";

    /// <summary>From the catalogue: the player's VIP time was bought or made longer.</summary>
    public const string VipBought = "EventBuyVIPDone";

    /// <summary>From the profile: texts are to be read anew, in another language.</summary>
    public const string LanguageChanged = "OnLocalize";

    /// <summary>From the options: their page was closed; whoever keeps a setting reads it anew.</summary>
    public const string OptionsChanged = "ApplyConfig";

    /// <summary>From the tasks: one was done, or others are offered.</summary>
    public const string TasksChanged = "UpgradeTasks";

    /// <summary>From the application: the cards of the friends have come.</summary>
    public const string FriendsChanged = "FrindProfilesUpdate";

    /// <summary>From the server client: a bundle that was asked for is there. Comes with 0.</summary>
    public const string BundleLoaded = "onAssetsLoaded";

    /// <summary>From the platform: a mission of telling others was done. Comes with its number, counted from 1.</summary>
    public const string ViralMissionDone = "OnViralMissionDone";

    /// <summary>From the console, followed by a command's name. Comes with all its words.</summary>
    public const string Command = "CMD_";

    // ---- to one object ----

    /// <summary>To whatever was struck, from shots, blows, falls and explosions. Comes with the <see cref="DamageMessage"/>.</summary>
    public const string Damage = "ApplyDamage";

    /// <summary>To whatever flies or bursts, from its maker: whose it is and what it does. Comes with the <see cref="DamageMessage"/>.</summary>
    public const string Charge = "SetDamageParam";

    /// <summary>To a projectile, from its weapon: how it is to fly. Comes with the <see cref="BulletMessage"/>.</summary>
    public const string Flight = "SetBulletParam";

    /// <summary>To whatever frost has struck, with a <see cref="FreezeStruct"/>.</summary>
    public const string Freeze = "Freeze";

    /// <summary>To a tracer, from its bullet. Comes with the point at which the bullet ended.</summary>
    public const string Trace = "SetBulletTrace";

    /// <summary>To the mode, from whoever has just planted the bomb.</summary>
    public const string BombPlanted = "BombPlanted";

    /// <summary>To a vehicle: somebody wants to get in. Comes with his online id.</summary>
    public const string Board = "TryToDrive";

    /// <summary>To a vehicle, from the point that has just made it. Comes with the point's place in the map's list.</summary>
    public const string RespawnPoint = "SetRespawnNum";

    /// <summary>To a door of the map: it opens or closes. Comes with its new state.</summary>
    public const string ItemState = "ChangeItemState";

    /// <summary>From a switch to itself and its parts. Comes with 0 or 1.</summary>
    public const string SwitchState = "SetState";

    /// <summary>To a thing of the map that can be used. Comes with the avatar who uses it.</summary>
    public const string Activate = "Activate";

    /// <summary>To whoever sees a flash grenade go off. Comes with its place.</summary>
    public const string Flash = "ApplyFlash";

    /// <summary>To a figure: puts on a skin and clothes. Comes with their text, see <see cref="DressScript.Text"/>.</summary>
    public const string Dress = "DressSkin";

    /// <summary>To the own avatar, from the catalogue: another skin was bought; he tells the room.</summary>
    public const string DressAvatar = "PlayerDressSkin";

    /// <summary>To an item that an avatar has just set down or thrown: whose it is, its number in the catalogue, and the thrust.</summary>
    public const string Owner = "SetOwner", Prepare = "Prepare", Throw = "Throw";

    /// <summary>To a device that outlives its owner's death: it is as good as new.</summary>
    public const string Renew = "Renew";

    /// <summary>To the tutorial, from the local avatar: he reloads.</summary>
    public const string Reloaded = "ReloadedGun";

    // ---- from the match controller, to everything below the application object ----

    /// <summary>The battle is over. Comes with whether its goal was reached.</summary>
    public const string BattleEnded = "EndGame";

    /// <summary>The same once the result stands. Comes with the kind of end, whether the goal was reached, and the statistics.</summary>
    public const string BattleCounted = "EndGameEx";

    /// <summary>The local player has earned a bonus. Comes with its number.</summary>
    public const string BonusGained = "GainBonus";

    // ---- from avatars, to the match controller's object and everything below the application object ----

    /// <summary>The local player has killed somebody; only below the application object. Comes with his avatar, the weapon's number (short) and whether the head was hit.</summary>
    public const string VictimKilled = "PlayerDeadByMe";

    /// <summary>Somebody has killed a player, or a monster. Comes with the killer's avatar.</summary>
    public const string PlayerKilled = "KilledPlayer", MonsterKilled = "KilledMonster";

    /// <summary>The local player has killed a monster. Comes with it.</summary>
    public const string OwnMonsterKilled = "MonsterDeadByMe";

    /// <summary>The local player has died, or is back.</summary>
    public const string Died = "PlayerDie", Returned = "PlayerRespawn";

    /// <summary>To the weapon that a monster carries, with each blow.</summary>
    public const string MonsterStrikes = "AttackWeapon";

    /// <summary>To the match controller's object, in cooperative battles: a monster has died, whoever killed it. Comes with it.</summary>
    public const string MonsterDied = "MonsterDead";

    /// <summary>To the match controller's object, from an exit of the map: the local player stands in it.</summary>
    public const string ExitReached = "TriggerExitReached";

    /// <summary>To whatever the local player has set down, when he dies.</summary>
    public const string OwnerDied = "OwnerIsDead";
}
