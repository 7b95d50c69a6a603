namespace Vantor.Game;

public struct TaskDesc
{
    public int id;
    public int score;

    /// <summary>When the score was written.</summary>
    public DateTime dt;
}
