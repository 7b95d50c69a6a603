using Vantor.Engine;

namespace Vantor.Content;

/// <summary>Hangs a part of a drawing that came late onto something that moves.</summary>
sealed class Mount : Component
{
    public required string part;
    public required SceneObject onto;

    protected override void OnStart() => Object.Find(part)?.Transform.SetParent(onto);
}
