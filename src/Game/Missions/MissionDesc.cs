namespace Vantor.Game;

public struct MissionDesc
{
    public int id;

    /// <summary>The name of its map: scene and data.</summary>
    public string? mapId;

    public MissionType type;
    public int score;
}
