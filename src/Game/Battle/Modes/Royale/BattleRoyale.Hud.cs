using Vantor.Engine.Ui;

namespace Vantor.Game;

// What the screen tells of a battle royale: who is left, what the player carries, and which place he has reached.
partial class BattleRoyale
{
    const float ResultTime = 5, WarningTime = 2.2f;

    /// <summary>Shows the place that the local player has reached for good, as he falls.</summary>
    public void ShowScore() =>
        hud?.sm.ShowMessage(Localize.Format("ui_royale_place", RatingPlace() + 1), win ? Theme.Current.Go : Theme.Current.Danger, ResultTime);

    public override string FateOf(PlayerScript victim) =>
        battleZone?.CheckPos(victim.Transform.Position) == false ? Localize.T("ui_royale_burned") : base.FateOf(victim);

    /// <summary>Marks where the zone will end, from the beginning on.</summary>
    void ShowZone(BattleZoneMesh zone)
    {
        if (hud is not { } screen) return;
        MiniMap.Point2D last = new(MapSprites.ZoneCentre, GroundAt(zone.NarrowingPoint), Theme.Current.Accent);
        screen.miniMapScript.customPoints.Add(last);
        screen.expandedMap.customPoints.Add(last);
    }

    /// <summary>Writes the numbers into the panel, in the order of its cells.</summary>
    void ShowHud()
    {
        if (hud is not { BattleRoyele.values: [var alive, var money, var victims] } screen) return;
        if (battleZone is { } zone)
        {
            screen.miniMapScript.battleZone = screen.expandedMap.battleZone = new(zone.GetCentr().X - zone.sizeZone / 2, zone.GetCentr().Z - zone.sizeZone / 2, zone.sizeZone, zone.sizeZone);
            if (battle.ps is { dead: false } walker && !zone.CheckPos(walker.Transform.Position)) screen.sm.ShowMessage(Localize.T("ui_royale_outside"), Theme.Current.Danger, WarningTime);
        }
        screen.BattleRoyele.Object.ActiveSelf = true;
        screen.place.Object.Parent?.ActiveSelf = battle.ps is { dead: true };
        (alive.value, money.value, victims.value) = (numberDead, battle.ps is { dead: false } own ? own.Money : 0, battle.ps?.frags ?? 0);
    }
}
