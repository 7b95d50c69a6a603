namespace Vantor.Server;

/// <summary>How far a player has come with a task. Times are Unix seconds.</summary>
sealed class TaskState
{
    /// <summary>Above 0 it was paid; of a daily task a bit for each part.</summary>
    public int Score { get; set; }

    /// <summary>How far the player has come with each part, as his game reported it.</summary>
    public int[] Progress { get; set; } = [0, 0, 0];

    /// <summary>When the player last worked on the task.</summary>
    public long Date { get; set; }

    /// <summary>When the task last paid.</summary>
    public long Paid { get; set; }
}
