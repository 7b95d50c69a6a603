using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A weapon that somebody lost, with its modules and the rounds that were left. After a while it goes.</summary>
public class WeaponWorld : WorldPickup
{
    /// <summary>The template's name in rooms. It comes with the weapon's number, its skin and modules, and its rounds.</summary>
    public const string TemplateName = "WeaponDrop";

    const int CharactersPerModule = 2;

    /// <summary>Seconds.</summary>
    public float destroyDelay = 40;

    /// <summary>Holds the model.</summary>
    public required SceneObject display;

    public int weaponId { get; protected set; } = -1;
    public int[]? currentSetup { get; private set; }

    int _bullets;
    bool _pickedup;

    WeaponParamsObj? Record => Zolt.IS?.weaponParams.ElementAtOrDefault(weaponId);

    public static object?[] DataOf(int weapon, int[] setup, int rounds) => [weapon, ServerScript.GetServerCode(setup, CharactersPerModule), rounds];

    protected override void OnStart()
    {
        if (IsMine) Call(nameof(DestroyDelay), destroyDelay);
        if (view?.Data is not [int weapon, string setup, int rounds]) return;
        (weaponId, _bullets) = (weapon, Math.Max(rounds, 0));
        currentSetup = ServerScript.DecodeServerCode(setup, CharactersPerModule);
        ShowModel();
    }

    void ShowModel()
    {
        if ((Template?)Record?.go is not { } model) return;
        var shown = model.Spawn(parent: display);
        shown.SetLayerBelow(Layers.Spectator);
        WeaponLook.Apply(shown, weaponId, currentSetup ?? []);
        foreach (var part in shown.AllBelow<MeshRenderer>()) part.Outline = GetColor();
    }

    /// <summary>Offers the weapon only to avatars that don't hold it already.</summary>
    public override bool canPickup(PlayerScript ps) => !_pickedup && Record is not null && !ps.Carries(weaponId, currentSetup ?? []);

    /// <summary>True if the avatar's slot for the weapon is empty: nobody loses a better one to what lies about.</summary>
    public override bool canAutoPickup(PlayerScript ps) => ps.fastInventar[PlayerScript.invSlotOfWeapon(weaponId)].Type != InventarType.weapons;

    public override string GetName() => Localize.weaponNames.ElementAtOrDefault(weaponId) ?? "";
    public override Color GetColor() => Zolt.IS?.getRareColor(Record?.rareType ?? RareType.standart) ?? Color.White;

    protected override void Ask() => Ask(nameof(_Pickup));

    [RoomMessage(From.Anyone)]
    public void _Pickup(MessageInfo info)
    {
        if (_pickedup || !MayTake(info)) return;
        _pickedup = true;
        Taken(info);
        if (Winner(info) is { } owner)
        {
            PlaySound(Zolt.ASS4?.lootPickUpSound.GetValueOrDefault(InventarType.weapons), owner);
            owner.GetNewWeapon(weaponId, _bullets, currentSetup);
        }
        display.ActiveSelf = false;
        if (IsMine) Net.Destroy(Object);
    }

    /// <summary>Everybody hears who has it now.</summary>
    protected virtual void Taken(in MessageInfo info) { }

    /// <summary>Removes the weapon, which nobody has wanted.</summary>
    public void DestroyDelay()
    {
        if (!_pickedup) Net.Destroy(Object);
    }
}
