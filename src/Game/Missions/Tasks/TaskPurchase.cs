namespace Vantor.Game;

/// <summary>Get something. It is looked for between battles, where its reward can be shown.</summary>
public abstract class TaskPurchase : TaskBase
{
    bool completed;

    /// <summary>How many of it the player has.</summary>
    protected abstract int Owned(GameParamsScript profile);

    protected override void OnUpdate()
    {
        if (completed || Zolt.GPS is not { } profile || TeskMenu.instance is not MainMenu) return;
        taskDesc.progress[0] = Math.Min(Owned(profile), taskDesc.goal);
        if (!taskDesc.isFinished) return;
        completed = true;
        TaskBox.FinishPurchase(taskDesc);
    }
}
