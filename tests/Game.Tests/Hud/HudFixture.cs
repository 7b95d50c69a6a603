using Vantor.Content;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>The picture over a battle, and an avatar whose fields a test sets. Nothing else of the battle runs.</summary>
public sealed class HudFixture : IDisposable
{
    public PlayerScript Avatar { get; } = new() { Enabled = false, type = Pawn.Local, team = 1 };
    public WeaponScript Weapon { get; } = new() { Enabled = false };
    public BattleControllerScript Battle { get; } = new() { Enabled = false, gameMode = GameMode.teams, gameType = GameType.teams };
    public UIHUD Hud { get; }

    public HudFixture()
    {
        Runtime.Start(headless: true);
        GameContent.Register("Town");
        var catalogue = CatalogueContent.Build();
        Scenes.Add(new SceneObject("profile") { Parts = { catalogue, ProfileContent.Build(catalogue) } });
        Scenes.Add(new SceneObject("battle") { Parts = { Battle } });
        Scenes.Add(new SceneObject("avatar") { Parts = { Avatar, Weapon } });
        Scenes.Add(new SceneObject("eye") { Parts = { new Camera() } });
        Scenes.LoadBeside("HUDMob");
        Runtime.Frame(0.02f);
        Runtime.Frame(0.02f);
        Hud = TeskUI.instance!.hud!;
        (Battle.hud, Battle.ps) = (Hud, Avatar);
        Hold(0);
        Hud.isVisible = true;
        Hud.Init(Battle);
        Hud.BeginGame(Battle);
    }

    /// <summary>The fixture's weapon is this one from now on.</summary>
    public void Hold(int number)
    {
        Weapon.weaponId = number;
        Avatar.hand.Hold(Weapon, Zolt.IS!.weaponParams[number]);
    }

    public void Dispose() => Runtime.Stop();
}
