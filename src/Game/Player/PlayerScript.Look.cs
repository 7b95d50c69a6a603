using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Skin and clothes: everybody dresses an avatar as its player says.
partial class PlayerScript
{
    /// <summary>The local player tells what he wears.</summary>
    public void PlayerDressSkin()
    {
        if (Zolt.GPS is { } profile) Tell(nameof(_PlayerDressSkin), Receivers.All, profile.playerSkin, profile.playerClothesStr);
    }

    [RoomMessage]
    public void _PlayerDressSkin(int skin, string clothes, MessageInfo info)
    {
        if (info.Sender is { IsLocal: false } && !FromOwner(info)) return;
        dressScript?.DressSkin($"{skin};{Zolt.GPS?.GetNumColor(team, type) ?? 0};{type};{clothes}");
    }
}
