using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Chooses the region in which the player looks for others.</summary>
public sealed class SelectServerDialog : Component
{
    public const string ObjectName = "dialog_choose_server";

    public required LRButton gametype;

    protected override void OnEnable()
    {
        var regions = Regions.Allowed.Select(static region => $"{region}").ToArray();
        gametype.PreSet(Math.Max(0, Array.IndexOf(regions, $"{Regions.Best}")), regions);
    }

    /// <summary>The menu connects anew by itself.</summary>
    public void onSelectBtn()
    {
        Object.ActiveSelf = false;
        if (Regions.Allowed.ElementAtOrDefault(gametype.index) is var chosen && chosen == Regions.Best) return;
        Regions.Choose(chosen);
        Net.Client.Disconnect();
    }
}
