using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>A scroll view whose content stands in the scene begins at its beginning.</summary>
public sealed class ShownFromStart : Component
{
    protected override void OnStart() => Object.Get<ScrollView>()?.ResetPosition();
}
