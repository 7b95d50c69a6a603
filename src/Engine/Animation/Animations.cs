namespace Vantor.Engine;

/// <summary>Advances everything that moves by itself; off screen and without a window as well.</summary>
static class Animations
{
    public static void Advance() { }
}
