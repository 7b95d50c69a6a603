using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A small display on a weapon: it counts who was killed with it, and is dark before the first.</summary>
public class StatTrack : Component
{
    public required WorldText infoText { get; init; }

    /// <summary>Digits.</summary>
    public int CountCell = 4;

    /// <summary>Seconds for which it shows the word instead of the number.</summary>
    public float TimeToKillText = 1;

    public int CountKills { get; private set; }

    public void Kill()
    {
        CountKills++;
        infoText.Text = "KILL";
        CancelCall();
        Call(nameof(ChangeText), TimeToKillText);
    }

    public void ChangeText()
    {
        var number = CountKills.ToString($"D{CountCell}");
        infoText.Text = number.Length > CountCell ? "OVER" : number;
    }
}
