using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Congratulates on a new level and shows what it brings.</summary>
public sealed class NewLevelDialog : Component
{
    public required Label level;
    public required Picture rank;
    public required PriceButton gift;

    /// <summary>Set before it is opened; levels count from 0.</summary>
    public int newlevel;

    /// <summary>Closes the dialog and leads on.</summary>
    public Action? onContinue;

    protected override void OnEnable()
    {
        level.Text = $"{Localize.player_level}{newlevel + 1}";
        rank.Texture = Zolt.RM.ligaTexForRating(-1);
        gift.isGold = true;
        gift.value = (int)(Zolt.GPS?.newLevelBonus ?? 0);
    }

    public void onContinueClick()
    {
        Zolt.SN?.PostLevelUpOnWall(newlevel);
        if (onContinue is null) Object.ActiveSelf = false;
        else onContinue();
    }
}
