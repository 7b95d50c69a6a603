namespace Vantor.Server;

/// <summary>How far a player has come with a task. Times are Unix seconds.</summary>
sealed class TaskState
{
    /// <summary>Above 0 it was paid; of a daily task a bit for each part.</summary>
    public int Score { get; set; }

    /// <summary>As his game reported it, for each part.</summary>
    public int[] Progress { get; set; } = [0, 0, 0];

    /// <summary>When he was last at it.</summary>
    public long Date { get; set; }

    /// <summary>When it last paid.</summary>
    public long Paid { get; set; }
}
