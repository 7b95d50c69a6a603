using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// All keys, buttons and axes of a battle: the real ones, and those on the screen. Codes of letters and digits are the characters
/// themselves: <c>GetKeyDown('r')</c>.
/// </summary>
public static class ZoltInput
{
    public const int STICK_WALK = 0, STICK_FIRE = 1, ZONE_FIRE = 0, ZONE_BUTTON = 1;
    public const int Tab = 9, Return = 13, Escape = 27, Space = 32, LeftControl = 306, RightButton = 324;

    static readonly ZoltKeyInput[] keyInput =
    [
        new("Fire1", 0), new("Fire2", RightButton, Key.Pointer1), new("Fire3", 0),
        new("Jump", Space, Key.Space), new("Down", LeftControl, Key.LeftControl),
        new("Sprint", 'q', Key.Q), new("Use", 'e', Key.E), new("Escape", Escape, Key.Escape),
        new("Weapons", 'c', Key.C), new("Reload", 'r', Key.R),
        new("Weapons", '1', Key.D1), new("Weapons", '2', Key.D2), new("Weapons", '3', Key.D3), new("Weapons", '4', Key.D4),
        new("Weapons", '5', Key.D5), new("Weapons", '6', Key.D6), new("Weapons", '7', Key.D7), new("Weapons", '8', Key.D8),
        new("Tab", Tab, Key.Tab), new("M", 'm', Key.M), new("F", 'f', Key.F), new("G", 'g', Key.G), new("N", 'n', Key.N),
        new("X", 'x', Key.X), new("T", 't', Key.T), new("Return", Return, Key.Return),
    ];

    /// <summary>A button on the screen holds all keys of that name, or lets go of every key.</summary>
    public static void Press(string axis, bool down) => Press(row => row.axis == axis, down);

    public static void Press(int key, bool down) => Press(row => row.key == key, down);

    static void Press(Predicate<ZoltKeyInput> meant, bool down)
    {
        foreach (var row in keyInput)
        {
            if (meant(row)) (row.val, row.changed) = (down ? 1 : 0, Time.Frame);
            else if (!down) row.val = 0;
        }
    }

    public static bool GetKey(int key) => Find(key) is { Held: true };
    public static bool GetKeyDown(int key) => !Input.Typing && Find(key) is { Down: true };

    /// <summary>By name; a button on the screen counts only while its zone is touched.</summary>
    public static bool GetButton(string name)
    {
        if (Find(name) is not { Held: true } row) return false;
        return row.val == 0 || Zolt.BCS?.tc?.GetZone(ZONE_BUTTON) is { } zone && zone.Pressed();
    }

    /// <summary>"Horizontal" and "Vertical" of the walking stick, "Mouse X" and "Mouse Y" of the aiming one; 0 outside battles.</summary>
    public static float GetAxis(string axis)
    {
        if (Zolt.BCS?.tc is not { } controls) return 0;
        if (Find(axis) is { } row) return row.val;
        return axis switch
        {
            "Horizontal" => Push(controls, STICK_WALK).X,
            "Vertical" => Push(controls, STICK_WALK).Y,
            "Mouse X" => Push(controls, STICK_FIRE).X,
            "Mouse Y" => Push(controls, STICK_FIRE).Y,
            _ => 0,
        };
    }

    static Vector2 Push(TouchController controls, int stick) =>
        controls.GetStick(stick) is { } held && held.Pressed() ? held.GetVec() : Vector2.Zero;

    static ZoltKeyInput? Find(string axis)
    {
        foreach (var row in keyInput)
            if (row.axis == axis) return row;
        return null;
    }

    static ZoltKeyInput? Find(int key)
    {
        foreach (var row in keyInput)
            if (row.key == key) return row;
        return null;
    }
}
