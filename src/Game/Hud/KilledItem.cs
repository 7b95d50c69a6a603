using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A line of the kill feed: the killer, his weapon and the victim.</summary>
public class KilledItem : Component
{
    public required Label label, label1;
    public required Sprite icon;
    public float beginShowTime;
}
