namespace Vantor.Game;

/// <summary>All keys, buttons and axes of a battle: the real ones, and those on the screen.</summary>
public static class ZoltInput
{
    public static bool GetKey(int key) => false;
    public static bool GetKeyDown(int key) => false;
    public static float GetAxis(string axis) => 0;
}
