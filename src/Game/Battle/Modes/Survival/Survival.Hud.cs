using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

// What the screen tells of the waves.
partial class Survival
{
    const float ShownFor = 5, OutOfSight = 13;

    HUDSurvival? survivalStats => hud?.survivalStats;

    float hiddenAt;

    /// <summary>The wave that was reached.</summary>
    public override string WhyEnded => $"{Localize.T("tab_wave")} {Progress}";

    string Progress => $"{survivalWaveNum + 1}/{config.maxWave}";

    /// <summary>The word on a wave that begins or was held, for some seconds.</summary>
    void Announce(SceneObject? screen)
    {
        if (survivalStats is not { } panel) return;
        panel.waveLabel.Text = $"{Localize.T("tab_wave")} {survivalWaveNum + 1}";
        foreach (var other in (SceneObject[])[panel.newWaveScreen, panel.endWaveScreen]) other.ActiveSelf = other == screen;
        hiddenAt = Time.Now + ShownFor;
        if (state == State.wave && Zolt.ASS4 is { waveSounds: [var horn, ..] }) Zolt.PlayClip(horn);
    }

    void ShowHud()
    {
        if (battle.hud is not { } screen || survivalStats is not { } panel) return;
        if (Time.Now > hiddenAt) panel.newWaveScreen.ActiveSelf = panel.endWaveScreen.ActiveSelf = false;
        screen.SurvTimer.Object.ActiveSelf = state == State.prewave;
        screen.SurvTimer.timer = (int)MathF.Ceiling(nextWaveTime - Time.Now);
        if (countedAt == Time.Now) ShowNumbers(panel);
        ShowFallen(screen);
    }

    /// <summary>Writes the numbers into the panel, in the order of its cells.</summary>
    void ShowNumbers(HUDSurvival panel)
    {
        object[] numbers =
        [
            battle.currentNumPlayers, Progress, battle.playersInfo.Count(static entry => IsFallen(entry.pp)), alive,
        ];
        foreach (var (cell, number) in panel.values.Zip(numbers)) cell.value = number;
        var hopes = battle.playersInfo.Any(static entry => !IsFallen(entry.pp));
        panel.deadTabSurvival.Text = Localize.T(hopes ? "ps_survival_dead" : "ps_survival_nobody");
        if (panel.values.ElementAtOrDefault(numbers.Length) is not { } last) return;
        last.Object.ActiveSelf = ammoCar is not null;
        last.value = ammoCar?.health * 100 / ammoCar?.maxHealth;
    }

    /// <summary>Marks on the screen and on the map lead to whoever can be helped up.</summary>
    void ShowFallen(UIHUD screen)
    {
        screen.points.list.Clear();
        screen.miniMapScript.customPoints.Clear();
        if (ammoCar is { dead: false } car && battle.ps is { } own && Vector3.Distance(own.Transform.Position, car.Transform.Position) > OutOfSight)
            screen.miniMapScript.customPoints.Add(new("", car.Transform.Position, Theme.Current.Accent));
        if (Camera.Main is not { } eye) return;
        foreach (var marker in markers.Values)
        {
            if (!marker.IsAlive || marker.fallen is not { isLocal: false }) continue;
            screen.points.list.Add(eye.WorldToScreen(marker.Transform.Position));
            screen.miniMapScript.customPoints.Add(new(MapSprites.Fallen, marker.Transform.Position, Color.White));
        }
    }

    public override void HudDisplay(bool dead)
    {
        hud?.hudOff?.ActiveSelf = !dead;
        survivalStats?.deadTabSurvival.Object.ActiveSelf = dead;
    }
}
