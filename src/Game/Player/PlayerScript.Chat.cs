using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

// What an avatar's player says. A player speaks through his own avatar only, and not without end.
partial class PlayerScript
{
    const float LineTime = 2;            // a pause of so many seconds, and one may speak again
    const int LinesAtOnce = 3;

    const string Fallen = "(RIP)";

    /// <summary>The dead may speak too.</summary>
    void Speak(BattleControllerScript battle)
    {
        if (paused || Zolt.OH is { isMenu: true } || battle.hud is not { } hud) return;
        if (ZoltInput.GetKeyDown(BattleKeys.Chat)) hud.chat.Begin(team: false);
        else if (battle.gameMode == GameMode.teams && ZoltInput.GetKeyDown(BattleKeys.TeamChat)) hud.chat.Begin(team: true);
    }

    /// <summary>The line that the local player has typed.</summary>
    public void ChatPlayerMessage(string text, bool toTeam)
    {
        if (text.Length == 0) return;
        var line = $"{playerName}{(dead ? Fallen : "")}: {text}";
        if (toTeam) ChatTeamMessage(line, team);
        else ChatMessage(line);
    }

    public void ChatMessage(string line)
    {
        if (line.Length > 0) Tell(nameof(_ChatMessage), Receivers.All, line);
    }

    public void ChatTeamMessage(string line, int toTeam)
    {
        if (line.Length > 0) Tell(nameof(_ChatTeamMessage), Receivers.All, line, toTeam);
    }

    [RoomMessage(From.Owner)]
    public void _ChatMessage(string line, MessageInfo info)
    {
        if (Zolt.BCS is { } battle && chatFilter(info, battle)) battle.AddWords(info.Sender, Signed(line, info.Sender));
    }

    /// <summary>Shows a line that only the speaker's side may read, in the side's colour.</summary>
    [RoomMessage(From.Owner)]
    public void _ChatTeamMessage(string line, int toTeam, MessageInfo info)
    {
        if (Zolt.BCS is not { } battle || !chatFilter(info, battle) || battle.ps is not { } own || own.team != toTeam || team != toTeam) return;
        var words = $"[Team]{Signed(line, info.Sender)}";
        var isSide = toTeam >= 0 && toTeam < BattleControllerScript.sideColor.Length;
        battle.AddWords(info.Sender, isSide ? $"[{GameUtils.HexColor(BattleControllerScript.sideColor[toTeam])}]{words}[-]" : words);
    }

    /// <summary>
    /// A line without colours, no longer than one can type, under the speaker's name: whoever wants to speak in another's name does it under
    /// his own.
    /// </summary>
    internal static string Signed(string line, Player? speaker)
    {
        var words = OneLine(Markup.Strip(line));
        if (speaker is null) return words;
        var name = OneLine(RoomPlayers.NameOf(speaker));
        var isSigned = words.StartsWith($"{name}: ", StringComparison.Ordinal) || words.StartsWith($"{name}{Fallen}: ", StringComparison.Ordinal);
        if (!isSigned) words = $"{name}: {words}";
        var longest = $"{name}{Fallen}: ".Length + HUDChat.LongestLine;
        return words.Length <= longest ? words : words[..longest];
    }

    /// <summary>Enough blanks would begin a new line as well as a break does.</summary>
    static string OneLine(string text) => string.Join(' ', text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Lines count by account: nobody has more to say through a second avatar.</summary>
    static bool chatFilter(in MessageInfo info, BattleControllerScript battle)
    {
        if (info.Sender is not { IsLocal: false } speaker) return true;
        var (at, lines) = battle.Spoken.GetValueOrDefault(speaker.UserId, (-LineTime, 0));
        lines = Time.Now - at < LineTime ? lines + 1 : 0;
        battle.Spoken[speaker.UserId] = (Time.Now, lines);
        return lines < LinesAtOnce;
    }
}
