using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The application object.</summary>
public class ObjectsHolderScript : Component
{
    /// <summary>Something the player cannot mend: logs it and shows it in place of the game.</summary>
    public virtual void ServerError(string error, string url) => Log.Error($"Server Error: {error} {url}");
}
