using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Makes a room as the player wants it: what is played where, who may come in, and whether he only watches.</summary>
public sealed class NewServerDialog : Component
{
    public const string ObjectName = "dialog_create_friends";

    ObjectsHolderScript.BuiltInMap[] maps = [];

    public required LRButton gametype, map;
    public required TextInput password;
    public required Toggle privateToggle, spectatorToggle;

    /// <summary>In the selector's order.</summary>
    public GameType[] availTypes = [];

    /// <summary>Takes the place of the dialog's own way to make a room, for one time.</summary>
    public Action? cb;

    public bool isSpectator => spectatorToggle.Value;

    public GameType getGameType() => availTypes.ElementAtOrDefault(gametype.index);

    /// <summary>Empty for a room that is open to all.</summary>
    public string getPWD() => privateToggle.Value ? password.Value : "";

    public long getMap() => maps.ElementAtOrDefault(map.index)?.Id ?? ObjectsHolderScript.TempMap.NoMap;

    protected override void OnCreate()
    {
        gametype.onChange.Add(this, nameof(onGameType));
        privateToggle.Changed.Add(this, nameof(onToggle));
    }

    protected override void OnEnable()
    {
        password.Value = "";
        onToggle();
        gametype.PreSet(gametype.index, [.. availTypes.Select(static type => Localize.gameTypeStr.ElementAtOrDefault((int)type) ?? $"{type}")]);
    }

    void onToggle() => password.Object.ActiveSelf = privateToggle.Value;

    void onGameType()
    {
        maps = Zolt.OH?.findMaps(getGameType(), botMode: false) ?? [];
        map.PreSet(0, maps.Length == 0 ? [Localize.onl_unknown_map] : [.. maps.Select(static map => Localize.buildinMapName.ElementAtOrDefault(map.Id) ?? map.name)]);
    }

    public void onCreateClick()
    {
        if (getMap() == ObjectsHolderScript.TempMap.NoMap) return;           // there is nothing to play
        if (privateToggle.Value && password.Value.Length == 0)
        {
            password.HasFocus = true;
            return;
        }
        Object.ActiveSelf = false;
        var create = cb ?? CreateRoom;
        cb = null;
        create();
    }

    void CreateRoom() => OnlineManager.instance?.createRoom(new()
    {
        name = OnlineManager.encodeRoomName(Zolt.GPS?.playerName, getGameType(), SubGameType.auto),
        gameType = getGameType(),
        roomMapNumber = getMap(),
        roomPassword = getPWD(),
    }, offline: false);
}
