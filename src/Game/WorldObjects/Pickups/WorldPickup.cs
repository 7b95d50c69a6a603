using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>
/// Something that lies in the world to be taken. Two may grab it at once: the room's order decides, and only the first one gets it.
/// </summary>
public abstract class WorldPickup : RoomThing
{
    const float Patience = 1;            // seconds after which one may ask again
    const float SecondsToNext = 2;       // the least time in which an avatar walks from one place to the next
    const int Heap = 10;                 // things that lie together where many have fallen

    /// <summary>The thing is taken by mere contact.</summary>
    public bool pickUpInCollision;

    /// <summary>The avatar of this client that has asked for it, until the room answers.</summary>
    PlayerScript? taker;

    float asked = -Patience;

    public virtual bool canPickup(PlayerScript ps) => true;

    /// <summary>Whoever stands on it for a moment takes it without a key.</summary>
    public virtual bool canAutoPickup(PlayerScript ps) => true;

    public virtual string GetName() => "";
    public virtual Color GetColor() => Zolt.IS?.getRareColor(RareType.standart) ?? Color.White;

    /// <summary>Asks the room for the thing: an avatar of this client wants it.</summary>
    public void Pickup(PlayerScript playerScript)
    {
        if (Time.Now < asked + Patience || !canPickup(playerScript)) return;
        (taker, asked) = (playerScript, Time.Now);
        Ask();
    }

    /// <summary>Sends the word by which everybody hears who is first.</summary>
    protected abstract void Ask();

    protected void Ask(string message, params object?[] arguments) => Tell(message, Receivers.AllInOrder, arguments);

    /// <summary>
    /// True if the sender's avatars can have walked here since his last find, or stand in a heap: nobody empties the land by a word. Bots take
    /// only what they touch.
    /// </summary>
    protected virtual bool MayTake(in MessageInfo info)
    {
        if (info.Sender is not { IsLocal: false } taker) return true;
        var avatars = Scenes.All<PlayerScript>().Count(avatar => !avatar.dead && avatar.view?.Owner == taker);
        if (avatars == 0 || Zolt.BCS is not { } battle) return false;
        var every = SecondsToNext / (pickUpInCollision ? avatars : 1);
        return battle.NO.Finds.Allows((taker.UserId, pickUpInCollision), Time.Real, every, early: Heap * every);
    }

    /// <summary>The one who gets it, if he is of this client; the message is the first that came.</summary>
    protected PlayerScript? Winner(in MessageInfo info)
    {
        var winner = info.Sender is null or { IsLocal: true } && taker is { IsAlive: true, dead: false } ? taker : null;
        (taker, asked) = (null, -Patience);
        return winner;
    }

    protected static void PlaySound(SoundClip? sound, PlayerScript at)
    {
        if (sound is not null) Zolt.PlayClipAtPoint(sound, at.Transform.Position);
    }
}
