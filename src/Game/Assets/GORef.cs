using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A template by its path.</summary>
public class GORef(string path = "") : ObjectRef(path)
{
    public static implicit operator Template?(GORef? reference) => reference?.Resolve<Template>();
}
