using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>Plays a bot's avatar, on the client that runs the bot: it sets what a player's keys and pointer would set.</summary>
public partial class BotScript : Component
{
    /// <summary>Counts the frames of a battle, so that bots look for somebody in turns.</summary>
    public static int curentIndex;

    int myIndex;

    /// <summary>The bot plays against the local player.</summary>
    bool rivalBot;

    protected PlayerScript avatar => field ??= Object.Get<PlayerScript>() ?? throw new InvalidOperationException("A bot needs an avatar.");
    ControllerMoveScript mover => field ??= Object.Get<ControllerMoveScript>() ?? Object.Add(new ControllerMoveScript());

    /// <summary>Runs just after the bot's avatar has begun to exist.</summary>
    protected override void OnStart()
    {
        if (Zolt.BCS is not { } battle || Zolt.GPS is not { } profile || avatar.owner is not RelayBotPlayer record)
        {
            Log.Error("A bot stands still: it has no battle, no profile to take its looks from, or no place among the players.");
            return;
        }
        mover.SetPathFinderParams(avatar.Speed);
        myIndex = battle.generalBotIndex++;
        if (battle.gameMode == GameMode.teams && record.TryGet(RoomKeys.Team, out int team)) avatar.SetTeam(team);
        rivalBot = battle.gameMode != GameMode.teams || avatar.team == battle.DetectOppositeTeam();
        BeginAccuracy(profile, record);
        if (Net.Client.Room is { } room && room.TryGet<PropertyTable>(record.Name, out var known)) TakeBack(record, known, battle);
        else TakeLooks(profile, record);
        battle.SyncBot(record);
        avatar.ChoseFirstAvailWeapon();
        avatar.vitals.Refill();
        nextShootTime = Time.Now + Chance.Between(1, 2);
        nextMoveTime = Time.Now + Chance.Between(0.3f, 1);
    }
}
