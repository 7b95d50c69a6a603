using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// How the body looks: skin and clothes as its player says, its side's colour around it, and what it is under the spell of.
partial class PlayerScript
{
    static readonly Color unhurt = new(1.6f, 1.45f, 0.75f), frosted = new(0.5f, 0.85f, 1.5f);

    Color tint = Color.White, mark = Color.White;
    JetPackScript[] jets = [];

    /// <summary>The number of its character.</summary>
    public int _playerChar { get; private set; }

    public void BeCharacter(int number) => _playerChar = number;

    /// <summary>The number of the avatar's skin, and the catalogue's numbers of its clothes.</summary>
    public int playerSkin { get; private set; }
    public string playerClothes { get; private set; } = "";

    /// <summary>The local player tells what he wears.</summary>
    [Hears(Messages.DressAvatar)]
    public void PlayerDressSkin()
    {
        if (Zolt.GPS is { } profile) Tell(nameof(_PlayerDressSkin), Receivers.All, profile.playerSkin, profile.playerClothesStr);
    }

    [RoomMessage(From.Owner)]
    public void _PlayerDressSkin(int skin, string clothes)
    {
        (playerSkin, playerClothes) = (skin, clothes);
        dressScript?.DressSkin($"{skin};{Zolt.GPS?.GetNumColor(team, type) ?? 0};{type};{clothes}");
        jets = [.. this.skin?.AllBelow<JetPackScript>() ?? []];
        Tint(tint);
        DrawOutline();
    }

    /// <summary>Every frame; it changes only when something begins or ends.</summary>
    void ShowSpells()
    {
        var wanted = freezed ? frosted : vitals.IsSafe ? unhurt : mark;
        if (wanted != tint) Tint(wanted);
    }

    /// <summary>Tints the avatar in a material's colour, so that everybody sees who it is; none takes the tint away.</summary>
    public void Mark(Material? material) => mark = material?.Color ?? Color.White;

    void Tint(Color color)
    {
        tint = color;
        foreach (var part in skin?.AllBelow<MeshRenderer>(inactiveToo: true) ?? []) part.Tint = color;
    }
}
