using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"HUDMob": what lies over every battle. Each corner has a file of its own.</summary>
public static class HudScene
{
    /// <summary>From the window's edge to the panels.</summary>
    public const int Edge = 14;

    /// <summary>The distance that marks at the screen's edge keep from the panels.</summary>
    public const int Clear = 14;

    public static SceneObject Build()
    {
        var (hud, menu) = (Hud(), BattleMenus.Escape());
        var screens = new SceneObject("ui")
        {
            Parts =
            {
                new TeskUI { hud = hud.Part<UIHUD>(), menu = menu.Part<GameMenu>() },
                hud, menu, BattleMenus.Sides(), BattleMenus.Pause(), EndMenu.Word(), EndMenu.Build(),
                RoundEnd.Word(), RoundEnd.Rated(), RoundEnd.Result(), SmallDialogs.NewLevel(),
                MissionEnd.Reward(), MissionEnd.Revive(), BattleMenus.Disconnected(), Dialogs.Leave(), Dialogs.Message(), SmallDialogs.Advice(),
            },
        };
        return new SceneObject("HUDMob") { Parts = { screens.Localized() } };
    }

    static SceneObject Hud()
    {
        var shapes = HudShapes.Load();
        var (health, weapon, bar, clock, corner) = (HealthCorner.Build(), WeaponCorner.Build(shapes), WeaponBar.Build(), ClockPanel.Build(shapes), MapCorner.Build(shapes));
        var (ring, crosshair, news, offers) = (AroundFigure.Ring(shapes), AroundFigure.Crosshair(), Announcements.News(), Announcements.Offer());
        var (modes, marks) = (ModePanels.Build(shapes), MapCorner.Points(shapes));
        var (death, countdown, log, task) = (DeathScreen.Build(), DeathScreen.Countdown(), ChatLog.Build(), TaskCorner.Build());
        var fallen = new SceneObject("fallen") { Parts = { death, countdown } };
        var score = ScorePanel.Overlay(corner, modes, news, log, ring, fallen, offers);
        var living = new SceneObject("living") { ActiveSelf = false, Parts = { MapCorner.Edges(shapes, corner, clock, modes, health, log, weapon, task), marks, ring, crosshair, health, weapon, task, bar, offers } };
        var (whole, message) = (MapCorner.Whole(shapes), LandingMap.Message());
        var landing = LandingMap.Build(shapes, message);
        var picture = new SceneObject("picture") { ActiveSelf = false, Parts = { new Panel(), living, clock, modes, corner, news, log, fallen, whole, landing, message, score } };
        var hud = new UIHUD
        {
            hp = In<HUDBar>(health, "hp"),
            healthSign = In<Sprite>(health, "plus"),
            armor = In<HUDBar>(health, "armour"),
            stamina = In<HUDBar>(health, "stamina"),
            ammo = In<HUDAmmo>(weapon, "ammunition"),
            item = In<HUDItem>(weapon, "item"),
            weapons = In<FastWeaponPanel>(bar, "weapons"),
            _weaponsPanel = In<Panel>(bar, "weapons"),
            timer = In<HUDTimer>(clock, "clock"),
            tasks = In<HUDTasks>(task, "tasks"),
            teams = In<HUDTeams>(clock, "teams"),
            SurvTimer = In<HUDTimer>(clock, "wave clock"),
            points = marks.Part<HUDPoints>(),
            gunGameStats = In<HUDGunGame>(modes, "gun game"),
            dominatingStats = In<HudStars>(modes, "stars"),
            survivalStats = In<HUDSurvival>(modes, "survival"),
            BattleRoyele = In<HUDStatus>(modes, "royale"),
            mission0Stats = In<HUDStatus>(modes, "mission"),
            frags = In<Label>(clock, "frags"),
            place = In<Label>(clock, "place"),
            kills = In<HUDKills>(corner, "kills"),
            miniMapScript = In<MiniMap>(corner, "map"),
            expandedMap = whole.Part<ExpandedMap>(),
            disembarkationScript = landing.Part<DisembarkationScript>(),
            bonus = In<HUDBonus>(news, "rewards"),
            sm = In<SystemMessages>(news, "message"),
            chat = log.Part<HUDChat>(),
            damages = ring.Part<DamageSprite>(),
            crosshair = crosshair.Part<HUDCrosshair>(),
            activityProgress = In<HUDBar>(offers, "deed"),
            activityMessage = In<Label>(offers, "text"),
            activityKey = In<Sprite>(offers, "key").Object,
            fiilActivityPickUp = In<Sprite>(offers, "way"),
            sided = [.. new[] { corner, log, health, weapon, task }.Select(panel => panel.Part<HudCorner>())],
            picture = picture,
            hudOff = living,
            score = score,
            deadTab = death.Part<HUDDeadTab>(),
            respawnBanner = In<HUDValue>(countdown, "seconds"),
        };
        return new SceneObject("hud") { Parts = { hud, picture, Sticks() } };
    }

    /// <summary>Panels at a side or corner of the window.</summary>
    /// <param name="taken">How far they reach from there.</param>
    public static SceneObject Corner(string name, Pivot side, float x, float y, Vector2 taken, params IEnumerable<SceneObject> parts)
    {
        var corner = Kit.At(name, side, x, y, parts);
        return corner.With(new HudCorner { anchor = corner.Part<Anchor>(), taken = taken + new Vector2(Clear) });
    }

    static T In<T>(SceneObject tree, string name) where T : class =>
        tree.Find(name)?.Part<T>() ?? throw new InvalidOperationException($"'{tree.Name}' has no '{name}'.");

    /// <summary>The sticks of the screen. Nobody sees them, but keys and mouse move them.</summary>
    static SceneObject Sticks()
    {
        var sticks = new[] { new TouchStick(), new TouchStick() };
        return new SceneObject("sticks")
        {
            Parts =
            {
                new TouchController { sticks = sticks },
                new SceneObject("walk") { Parts = { sticks[0] } },
                new SceneObject("aim") { Parts = { sticks[1] } },
            },
        };
    }
}
