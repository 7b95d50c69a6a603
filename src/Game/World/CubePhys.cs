namespace Vantor.Game;

/// <summary>What it is to move through a cell.</summary>
public enum CubePhys : byte
{
    air, solid, water, ice,
    /// <summary>A ladder.</summary>
    ledder,
    liftOn, lava,
}
