using System.Numerics;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor;

/// <summary>A game with a battle's surroundings and avatars, but without a mode, a menu or a server.</summary>
static class AvatarField
{
    public static readonly Vector3 Middle = new(24, 3, 24);

    /// <summary>The whole catalogue and the avatar's template; a room is for the caller to join.</summary>
    public static void Open()
    {
        Runtime.Start(headless: true);
        BuiltContent.OpenAll();
        GameContent.Register("Arena");
        var catalogue = CatalogueContent.Build();
        foreach (var manager in new Component[] { ProfileContent.Build(catalogue), catalogue }) Scenes.Add(new SceneObject("manager") { Parts = { manager } });
        foreach (var holder in (string[])["Assets3", "Assets5", "Assets6"]) Assets.Load<Template>(holder)!.Spawn();
        catalogue.PrepareItems();
        TouchController controls = new() { sticks = [new(), new()] };
        Scenes.Add(new SceneObject("controls") { Parts = { controls, controls.sticks[0], controls.sticks[1] } });
        Scenes.Add(new SceneObject("battle") { Parts = { new BattleControllerScript { tc = controls } } });
    }

    /// <summary>Bots dress and choose a character by chance: here none of them takes anything off a hit, or heals.</summary>
    public static void MakePlain()
    {
        Zolt.GPS!.minCopyright = -1;
        foreach (var character in Zolt.IS!.chars) (character.armor, character.setPerk) = (0, default);
    }

    public static void EnterAlone()
    {
        Net.Client.OfflineMode = true;
        Net.Client.JoinOrCreate("room", new RoomOptions());
        Patience.Until(() => Net.Client.InRoom, Frame);
    }

    public static void Frame() => Runtime.Frame(0.02f);

    public static void Frames(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += 0.02f) Frame();
    }

    public static PlayerScript Enter(Vector3 place, object?[]? data = null)
    {
        var avatar = Net.Instantiate(Zolt.ASS5!.playerModel!.Name, place, Quaternion.Identity, 0, data)!.Get<PlayerScript>()!;
        avatar.Init();
        return avatar;
    }
}
