using Vantor.Engine;

namespace Vantor.Game;

partial class ServerScript
{
    const float SpinnerSide = 64, PicturesPerSecond = 10;

    /// <summary>The pictures of the sign that turns while the player waits for the server.</summary>
    public Texture[] waitingTex = [];

    protected override void OnGui()
    {
        Gui.Depth = 10;                  // before everything else
        if (waitingForAnswer && waitingTex.Length > 0)
            Gui.Picture(new Rect(Screen.Width - SpinnerSide, 0, SpinnerSide, SpinnerSide), waitingTex[(int)(Time.Now * PicturesPerSecond) % waitingTex.Length]);
    }
}
