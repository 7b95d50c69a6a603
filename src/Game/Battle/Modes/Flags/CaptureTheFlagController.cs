using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>Two sides with a flag each: bringing the other's flag to the own one scores.</summary>
public class CaptureTheFlagController : TeamControllerBase
{
    const float NewsTime = 3, BetweenNews = 0.5f, NewsAtOnce = 5;

    /// <summary>The least time in which a player takes a flag and brings it home.</summary>
    const int SecondsHome = 5;

    static readonly Vector3 aboveCloth = new(0, 3.4f, 0);

    /// <summary>The player who has just put another side's flag back. Only he can say next that he has captured it.</summary>
    int broughtBy;
    readonly Allowance news = new();

    FlagScript[]? _flags;

    public FlagScript[] flags => _flags ??= [.. Scenes.WithTag("Flag").Select(static item => item.Get<FlagScript>()).OfType<FlagScript>()];

    public FlagScript? CarriedBy(int player) => Array.Find(flags, flag => flag.flagState.IsCarriedBy(player));

    public override void Lead() => CloseBeforeEnd();

    protected override void Play()
    {
        Mark();
        if (Time.Real > battle.gameEndTime) EndByScore();
    }

    void Mark()
    {
        if (hud?.miniMapScript.customPoints is not { } points) return;
        points.Clear();
        foreach (var flag in flags)
            if (!flag.flagState.IsCarriedBy(battle.playerId)) points.Add(new(MapSprites.Flag, flag.flag.Transform.Position + aboveCloth, ColorOf(flag.team)));
    }

    // ---- the room's word, in its order ----

    public void ChangeFlagState(int team, FlagState state, PlayerScript? by)
    {
        if (Array.Find(flags, flag => flag.team == team) is not { } flag || !flag.Allows(state, by)) return;
        broughtBy = state == FlagState.onBase && by is not null && flag.flagState.IsCarriedBy(by.onlineId) ? by.onlineId : 0;
        flag.ChangeFlagState(state, by?.onlineId ?? 0);
        // As the player is led back, the avatars that he knew vanish: nobody has lost a flag by that.
        if (by is not null && !battle.isReconnecting && (by.isLocal || news.Allows(Time.Real, BetweenNews, NewsAtOnce))) Tell(flag, state, by);
        if (by is { isLocal: true, dead: true }) by.LoseFlag(FlagState.dropped);             // the player fell before he heard that he had the flag
    }

    public void FlagCaptured(PlayerScript by, int team)
    {
        if (broughtBy != by.onlineId || by.team != team) return;
        broughtBy = 0;
        if (battle.teamScore[team] * SecondsHome > battle._gameMaxTime - battle.SecondsLeft) return;            // more flags than anybody can have brought in this time
        battle.teamScore[team]++;
        hud?.sm.ShowMessage($"{Localize.teamName.ElementAtOrDefault(team)} {Localize.flag_has_been_captured}", ColorOf(team), NewsTime);
        Array.Find(flags, flag => flag.team == team)?.Celebrate();
        if (by.isLocal) battle.bonusCounters.capturedTheFlag++;
    }

    void Tell(FlagScript flag, FlagState state, PlayerScript by)
    {
        var (own, ofOwnSide) = (by.isLocal, flag.team == battle.ps?.team);
        if (state == FlagState.captured)
        {
            if (own) hud?.sm.ShowMessage(Localize.you_have_flag, Color.Hex(0x4CC25B), NewsTime);
            else if (ofOwnSide) hud?.sm.ShowMessage(Localize.your_flag_captured, Color.Hex(0xE5544B), NewsTime);
            hud?.chat.Add($"{by.playerName} {Localize.takes_flag}");
        }
        else if (state == FlagState.dropped) hud?.chat.Add($"{by.playerName} {Localize.dropped_flag}");
        else if (by.team == flag.team && own) hud?.sm.ShowMessage(Localize.you_returned_flag, Color.White, NewsTime);
    }

    // ---- who comes late, or back: he may believe anything of any flag ----

    public override void TellLate(Player asker, NetworkObject hub)
    {
        foreach (var flag in flags) hub.TellFlagState(asker, flag.flagState, flag.flag.Transform.Position);
    }

    /// <summary>How the master says that a flag stands, whatever was known before.</summary>
    public void TakeOver(int team, FlagState state, int player)
    {
        Array.Find(flags, flag => flag.team == team)?.ChangeFlagState(state, player);
    }

    public void LayDown(int team, Vector3 place)
    {
        if (Array.Find(flags, flag => flag.team == team) is { flagState.state: FlagState.dropped } flag) flag.LieDown(place);
    }
}
