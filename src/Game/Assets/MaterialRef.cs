using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A material by its path.</summary>
public class MaterialRef(string path = "") : ObjectRef(path)
{
    public static implicit operator Material?(MaterialRef? reference) => reference?.Resolve<Material>();
}
