using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A number that leaps up from where it was earned, rises and shrinks away.</summary>
public class PointTextScript : Component
{
    const float Rising = 1;              // units a second

    public required WorldText textM;

    /// <summary>The colours of the numbers: for what the player suffers, for what he deals, and for what helps him.</summary>
    public Color[] colors = [Color.Red, Color.White, Color.Green];

    /// <summary>The height of its letters, and how fast it gets there and away again, in shares a second.</summary>
    public float maxSize = 0.6f, speedSizeToUp = 8, speedSizeToDown = 1.6f;

    float age;

    protected override void OnCreate() => age = textM.Size = 0;

    /// <param name="numberColor">which of the colours</param>
    public void SetText(string text, int numberColor) => (textM.Text, textM.Color) = (text, colors[numberColor]);

    protected override void OnLateUpdate()
    {
        age += Time.Delta;
        var grown = Math.Min(age * speedSizeToUp, 1);
        var gone = Math.Max(age - 1 / speedSizeToUp, 0) * speedSizeToDown;
        textM.Size = maxSize * grown * Math.Clamp(1 - gone * gone, 0, 1);        // readable for a moment before it goes
        Transform.Position += new Vector3(0, Rising * Time.Delta, 0);
    }
}
