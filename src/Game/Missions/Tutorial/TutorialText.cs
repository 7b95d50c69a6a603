namespace Vantor.Game;

/// <summary>Says something to whoever comes by.</summary>
public sealed class TutorialText : TutorialVolume
{
    /// <summary>The text's key.</summary>
    public required string locale;

    protected override void Teach() => TutorialController.instance?.tutorialUI?.Say(locale);

    public void ShowText() => Enter();
}
