using Vantor.Engine;

namespace Vantor.Game;

// The side of an avatar, its colour around the figure, and the name and the bar over it: they tell a player whom he has before him.
partial class PlayerScript
{
    const float LineAround = 0.08f;              // a figure is seen from far above

    const int MostTeams = 3;

    /// <summary>0 red, 1 blue, -1 none.</summary>
    public int team = -1;

    public override int getTeam() => team;

    public void SetTeam(int number)
    {
        team = number;
        if (number is < 0 or >= MostTeams) return;
        if (!isLocal)
        {
            ShowName(!dead);
            return;
        }
        folow?.SetPosition(CalcOffsetToCam());
        ShowFriendsAndFoes();
        if (Zolt.BCS is { hud: { } hud } battle) hud.SetTeam(number, battle);
        owner?.Write(RoomKeys.Team, number);
    }

    /// <summary>Others may have entered, and laid their mines, before the local player chose his side.</summary>
    void ShowFriendsAndFoes()
    {
        foreach (var other in Scenes.All<PlayerScript>())
            if (other != this) other.ShowName(other.isUp);
        foreach (var device in Scenes.All<Device>()) device.ShowSide();
    }

    /// <summary>Shows its name and bar, or hides them.</summary>
    public void ShowName(bool shown)
    {
        DrawOutline();
        if (dead) shootingSectorController?.ClearMesh();
        if (playerStatusBar is not { } bar) return;
        bar.Object.ActiveSelf = shown && !awaited && !unseen && !(isLocal && isDriveTransport);          // in a vehicle the player's own bar would cover those of his friends
        bar.SetDetector(SideColor);
    }

    /// <summary>The colour around the avatar's feet: the local player's own differs from those of friend and foe.</summary>
    Color SideColor => Zolt.BCS is not { } battle ? Color.White
        : isLocal ? battle.colorThisPlayerDetector
        : battle.teamColor[Zolt.GPS?.GetNumColor(team, type) ?? 0];

    internal void DrawOutline()
    {
        var color = SideColor;
        foreach (var part in skin?.AllBelow<MeshRenderer>(inactiveToo: true) ?? [])
            (part.Outline, part.OutlineWidth, part.Silhouette) = (color, LineAround, covered ? Color.Lerp(color, Color.White, Paler) : null);
    }
}
