using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Money that lies about: the more it is, the more coins.</summary>
static class MoneyHeaps
{
    const float Apart = 0.3f;

    public static AssetsScript3.MoneyStract[] Build() => [new(100, Heap(1)), new(500, Heap(2)), new(int.MaxValue, Heap(4))];

    static Template Heap(int coins)
    {
        var heap = new SceneObject("money");
        for (var number = 0; number < coins; number++)
        {
            var coin = Models.Build("Items/coin");
            coin.Transform.LocalPosition = new Vector3((number - (coins - 1) / 2f) * Apart, number % 2 * Apart, 0);
            heap.Add(coin);
        }
        return new Template(heap);
    }
}
