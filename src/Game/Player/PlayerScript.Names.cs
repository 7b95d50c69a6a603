using Vantor.Engine;

namespace Vantor.Game;

// The name and the bar over an avatar, and the colour of its side: they tell a player whom he has before him.
partial class PlayerScript
{
    const float LineAround = 0.08f;              // a figure is seen from far above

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
