using Vantor.Engine;

namespace Vantor.Game;

// What everybody sees over an avatar.
partial class PlayerScript
{
    /// <summary>Shows its name and bar, or hides them.</summary>
    public void ShowName(bool shown) => playerStatusBar?.Object.ActiveSelf = shown;
}
