namespace Vantor.Game;

/// <summary>A reward that falls where a monster died; its template says which.</summary>
public class RelayDropBoost : RelayDropItem
{
    public required FastInventar fastInventar;

    protected override void OnCreate() => DropItem(fastInventar);
}
