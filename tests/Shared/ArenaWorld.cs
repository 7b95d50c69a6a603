using Vantor.Content;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor;

/// <summary>The Arena as a battle finds it, with its ways and spawn points, but without servers.</summary>
static class ArenaWorld
{
    /// <summary>Builds it in the running game; the frame in which it starts has passed.</summary>
    public static WorldHolderScript Build()
    {
        var holder = new WorldHolderScript { ASS = BlockContent.Load(), map = Maps.Build("Arena") };
        Scenes.Add(new SceneObject("world holder") { Parts = { holder } });
        Runtime.Frame(0.02f);
        return holder;
    }
}
