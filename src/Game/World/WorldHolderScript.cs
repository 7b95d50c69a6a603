using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

public sealed class WorldHolderScript : Component
{
    public ItemPropsScript[] gameItems = [];
    public PhysData physAreas = new();
}
