using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The whole world before a battle royale: a click says where the player lands, and marks tell where the others do.</summary>
public class DisembarkationScript : Component
{
    const int LastSeconds = 3, Unknown = -1;

    /// <summary>Blocks at the world's edge that aren't shown: the sea goes on there.</summary>
    const int Rim = 10;

    BattleRoyale? royale;
    Shown<int> second;

    public required Picture mapTexture;

    /// <summary>Holds picture and marks, and lies as the player will see the world.</summary>
    public required SceneObject selectionZone;

    public required MarkPool marks;
    public required SceneObject mySelectionPoint;

    /// <summary>The seconds that are left.</summary>
    public required Label countdown;

    /// <summary>The last of them, and "Go!", in the middle of the screen.</summary>
    public required Label messageStend;

    public void Show(BattleRoyale mode)
    {
        royale = mode;
        Object.ActiveSelf = true;
        var looksSouth = PlayerConfig.playerConfig.EyeOf(-1).Z > 0;
        selectionZone.Transform.LocalAngles = new(0, 0, looksSouth ? 180 : 0);
        if (Zolt.WHS is not { minimap.tx: { } picture } world) return;
        var (cutX, cutZ) = ((float)Rim / world.sizeX, (float)Rim / world.sizeZ);
        (mapTexture.Texture, mapTexture.Part) = (picture, new Rect(cutX, cutZ, 1 - 2 * cutX, 1 - 2 * cutZ));
        mapTexture.Width = LandingPicture.Side * (world.sizeX - 2 * Rim) / LandingPicture.Width;
        mapTexture.Height = LandingPicture.Side * (world.sizeZ - 2 * Rim) / LandingPicture.Depth;
    }

    /// <summary>The map goes first, and the last word with the first step.</summary>
    public void Hide() => Object.ActiveSelf = false;
    public void EndCountdown() => messageStend.Text = "";

    public void OnSetPositionForRespawn()
    {
        var point = selectionZone.Transform.PointToLocal(new Vector3(UiSpace.FromPixel(Touch.Position), 0));
        royale?.SetPositionForRespawn(new(point.X, point.Y));
    }

    protected override void OnLateUpdate()
    {
        if (royale is not { } mode) return;
        mySelectionPoint.Transform.LocalPosition = new(mode.ownPoint, 0);
        marks.Begin();
        foreach (var point in mode.botPoints) Mark(point);
        foreach (var player in Net.Client.Players)
            if (!player.IsLocal && player.TryGet(RoomKeys.LandingPoint, out Vector3 point)) Mark(LandingPicture.Within(point));
        marks.End();
        var left = mode.SecondsToChoose is { } seconds ? (int)seconds : Unknown;
        if (second.Changes(left)) Count(left);
    }

    void Mark(Vector2 point) => marks.Set(selectionZone, MapSprites.Point, point, Theme.Current.Danger);

    void Count(int left)
    {
        countdown.Text = left == Unknown ? Localize.T("clan_war_wait") : Localize.Format("ui_landing_in", left);
        messageStend.Text = left switch { 0 => Localize.T("ui_startlobby"), > 0 and <= LastSeconds => $"{left}", _ => "" };
    }
}
