using Vantor.Engine;

namespace Vantor.Game;

/// <summary>One of the things that somebody lost. The client that laid it out removes it once it is taken.</summary>
public class RelayDropItem : RespLootPoint
{
    /// <summary>The template's name in rooms.</summary>
    public const string TemplateName = "ItemDrop";

    public void PassParametersDrop(FastInventar entry) => DropItem(entry);

    protected override void PickUpItem(int index, BattleControllerScript battle)
    {
        base.PickUpItem(index, battle);
        if (IsMine) Net.Destroy(Object);
    }
}
