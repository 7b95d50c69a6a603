using System.Collections;

namespace Vantor.Engine;

/// <summary>What an object's initialiser fills: components and children in one list.</summary>
public sealed class PartList(SceneObject owner) : IEnumerable<object>
{
    public void Add(Component component) => owner.Add(component);
    public void Add(SceneObject child) => owner.Add(child);
    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (var child in children) owner.Add(child);
    }

    public IEnumerator<object> GetEnumerator() => owner.GetAll<object>().Concat(owner.Children).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
