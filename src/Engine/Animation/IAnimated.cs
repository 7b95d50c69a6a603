namespace Vantor.Engine;

/// <summary>A component that moves by itself once a frame, after the game's own updates.</summary>
interface IAnimated
{
    void Advance();
}
