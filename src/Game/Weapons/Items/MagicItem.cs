using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On the template of an item that an avatar places, or uses on himself.</summary>
public class MagicItem : Component
{
    /// <summary>On everything that the local player has set down.</summary>
    public const string DeviceTag = "ThisPlayerItem";

    const float Ahead = 0.5f, DeepestGround = 4;

    /// <summary>The template that rooms know the placed one by.</summary>
    public string resourceName = "";

    /// <summary>The game item's number; the catalogue writes it before a battle.</summary>
    public int itemid;

    /// <summary>The item flies to where the player points; others are set down before his feet.</summary>
    public bool isThrown;

    /// <summary>The item does something in a battle: nobody pays for one that doesn't.</summary>
    public virtual bool IsUsable => resourceName != "";

    /// <summary>The item would change something for the avatar: nobody uses one up in vain.</summary>
    public virtual bool Helps(PlayerScript avatar) => true;

    /// <summary>What stands on the floor needs the world below it, and no figure and no other item.</summary>
    public bool canUse(PlayerScript avatar)
    {
        if (Object.Get<ItemPropsScript>() is not { placeType: ItemPlaceType.onFloor }) return true;
        if (!Physics.Ray(PlaceBefore(avatar), -Vector3.UnitY, out var below, DeepestGround, 0xFFFF)) return true;
        return (1 << below.Collider.Object.Root.Layer & GameLayerMask.solid) != 0;
    }

    static Vector3 PlaceBefore(PlayerScript avatar) => avatar.Transform.Position + avatar.Transform.Forward * Ahead;

    /// <summary>Runs on the template. What it makes knows its owner before its first frame.</summary>
    public virtual SceneObject? Use(PlayerScript avatar, Vector3 force)
    {
        var sort = Object.Get<ItemPropsScript>()?.placeType ?? ItemPlaceType.onFloor;
        var isOnWall = sort is ItemPlaceType.onTheSide or ItemPlaceType.onAnyCube;
        var (place, normal) = (PlaceBefore(avatar), Vector3.UnitY);
        if (isOnWall && avatar.FindWall(out var wall)) (place, normal) = (wall.Point, wall.Normal);
        if (Zolt.ASS4 is { mountSounds: [var sound, ..] }) Zolt.PlayClipAtPoint(sound, place);
        if (Net.Instantiate(resourceName, place, Quaternion.Identity) is not { } made) return null;
        if (isOnWall) made.Transform.LookAt(place + normal);
        made.Tag = DeviceTag;
        made.Send(Messages.Owner, avatar);
        made.Send(Messages.Prepare, itemid);
        if (force == default || !isThrown) return made;
        if (avatar.shotPoint is { } hand) made.Transform.Position = hand.Transform.Position;
        made.Send(Messages.Throw, force);
        return made;
    }
}
