using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A picture by its path.</summary>
public class TexureRef(string path = "") : ObjectRef(path)
{
    public static implicit operator Texture?(TexureRef? reference) => reference?.Resolve<Texture>();

    /// <summary>A reference to a picture that is there already.</summary>
    public static implicit operator TexureRef(Texture texture)
    {
        var reference = new TexureRef();
        reference.Set(texture);
        return reference;
    }
}
