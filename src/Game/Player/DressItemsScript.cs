using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On the template of a piece of clothing: what it consists of, and where each part of it hangs.</summary>
public class DressItemsScript : Component
{
    public Template[] pieces = [];
    public ClothesPlace[] transformToBind = [];
}
