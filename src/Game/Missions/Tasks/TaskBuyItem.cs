namespace Vantor.Game;

/// <summary>Get so many of an item.</summary>
public class TaskBuyItem : TaskPurchase
{
    protected override int Owned(GameParamsScript profile) => profile.inventarItems.ElementAtOrDefault(Setting(0));
}
