using System.Collections;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

// The link to the rooms' service, and what the other players learn of this one.
partial class OnlineManager
{
    const string MobileMark = "m";
    const float BetweenLooks = 0.1f, BeforeNextTry = 5;

    /// <summary>Only clients of the same version meet.</summary>
    public static string gameVersion => LoadParamsScript.Version + (Zolt.SN?.platform == platformType.mobile ? MobileMark : "");

    public static Region PreferredRegion => Regions.Best;

    /// <summary>For menus: nobody waits for it.</summary>
    public void ConnectSilent()
    {
        if (Net.Client.State == LinkState.Disconnected) ConnectUsingSettings();
    }

    /// <summary>
    /// Connects to the rooms' service and ends in its lobby, with the player's present account. It goes on until then, or until the player
    /// gives up.
    /// </summary>
    IEnumerator _Connect()
    {
        if (Net.Client.OfflineMode)
        {
            Net.Client.Disconnect();
            yield return null;
        }
        ConnectSilent();
        while (!Net.Client.InLobby)
        {
            popup.Object.ActiveSelf = true;
            yield return new WaitSeconds(BetweenLooks);
        }
        SetPlayerCustomProps();
    }

    static void ConnectUsingSettings()
    {
        if (Zolt.GPS is not { } profile || Zolt.SS is not { } server || Zolt.SN is not { } platform || ServerAddresses.Current.RelayPlace is not { } place) return;
        Net.Client.LocalPlayer.Name = platform.playerUID;
        SetPlayerCustomProps();
        var signIn = new SignIn($"{profile.playerId}", platform.playerUID, server.secret_token, gameVersion);
        Net.Client.Connect(new RoomSettings(place.Host, place.Port, signIn), gameVersion);
    }

    /// <summary>Called also when an attempt to connect has failed.</summary>
    void OnLinkLost()
    {
        GiveUp();
        Call(nameof(ConnectSilent), BeforeNextTry);
    }

    void OnRefused(string reason)
    {
        Log.Info($"The rooms' service refuses: {reason}");
        GiveUp();
    }

    void GiveUp()
    {
        if (_process == Process.none || !popup.Object.ActiveSelf) return;
        Zolt.GPS?.printMessage(Localize.T("rooms_unreachable"), Theme.Current.Danger);
        End();
    }

    // ---- who the player is ----

    /// <summary>Tells the others. What belonged to the last battle goes.</summary>
    public static void SetPlayerCustomProps()
    {
        if (Zolt.GPS is not { } profile) return;
        var nickname = profile.clan is { } clan ? $"[{clan.shortName.ToUpperInvariant()}]{profile.playerName}" : profile.playerName;
        var own = Net.Client.LocalPlayer;
        var table = new PropertyTable
        {
            [RoomKeys.Nickname] = nickname,
            [RoomKeys.Platform] = (int)(Zolt.SN?.platform ?? default),
            [RoomKeys.Level] = (short)profile.playerLevelIndex,
            [RoomKeys.PlayerRating] = (short)profile.playerRating,
            [RoomKeys.QuickSlots] = profile.FastInventarToBytes(),
            [RoomKeys.Signature] = BuildOnlineSig(nickname + LoadParamsScript.Version),
            [RoomKeys.Weapon] = WeaponScript.encodeS64(null),
        };
        if (profile.clanId > 0) table[RoomKeys.Clan] = profile.clanId;
        else if (own.Properties.ContainsKey(RoomKeys.Clan)) table[RoomKeys.Clan] = null;
        foreach (var old in (string[])[RoomKeys.Squad, RoomKeys.Team, RoomKeys.Spectator])
            if (own.Properties.ContainsKey(old)) table[old] = null;
        own.Write(table);
    }

    /// <summary>A check value of a name, for whoever looks after the rooms: a digit for each letter.</summary>
    public static string BuildOnlineSig(string v) =>
        string.Concat(v.Select(static (letter, place) => ServerScript.serverCodes[(letter * 5 + place * 11) % ServerScript.serverCodes.Length]));

    void CMD_online(string[] words) => Log.Info($"Online: {Net.Client.PlayersOnline}");
}
