namespace Vantor.Game;

/// <summary>The monsters that have fallen, of those that are to fall.</summary>
sealed class MonsterCount(int needed)
{
    int fallen;
    Shown<int> shown;

    public bool IsReached => fallen >= needed;

    public void Add() => fallen++;

    /// <summary>Shows the count in the mission's line.</summary>
    public void Show(UIHUD? hud)
    {
        if (hud?.mission0Stats.values is [var line, ..] && shown.Changes(fallen)) line.value = $"{Localize.T("ui_surv_monsters")}: {fallen}/{needed}";
    }
}
