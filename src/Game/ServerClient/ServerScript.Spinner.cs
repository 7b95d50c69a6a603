using Vantor.Engine;

namespace Vantor.Game;

partial class ServerScript
{
    const float SpinnerSide = 52, BelowButtons = 56, PicturesPerSecond = 10;
    const float Unnoticed = 0.4f;        // seconds before the sign appears: one that only flashes would disturb

    float waitingSince;

    /// <summary>The pictures of the sign that turns at the upper right while the player waits for the server.</summary>
    public Texture[] waitingTex = [];

    protected override void OnGui()
    {
        if (!waitingForAnswer || Time.Real - waitingSince < Unnoticed || waitingTex.Length == 0) return;
        Gui.Depth = 10;                  // before everything else
        ZUI.DownScale();
        var picture = waitingTex[(int)(Time.Now * PicturesPerSecond) % waitingTex.Length];
        Gui.Picture(new Rect(ZUI.width - SpinnerSide, BelowButtons, SpinnerSide, SpinnerSide), picture);
    }
}
