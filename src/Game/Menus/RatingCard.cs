using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A rank of the career: the rating that reaches it, and what that pays once.</summary>
public sealed class RatingCard : Component, IStripTarget
{
    public required Picture rankIc;
    public required Label title, ratingLabel, rewardLabel;
    public required EntryPicture rewardTx;

    /// <summary>Shown on a rank that was passed, and on a reward that was taken.</summary>
    public required SceneObject activeSprite, complete;
    public required Button takePrizeButton;

    /// <summary>The lowest rating that has the reward.</summary>
    public int rating;

    /// <summary>Beyond the ordinary ranks: only the highest rating ever reached counts.</summary>
    public bool hofCard;

    public Picture? Face => rewardTx.Object.Get<Picture>();
    public bool IsOpen => !complete.ActiveSelf;

    public void onClickTakeButton() => Object.GetAbove<RatingTab>()?.onItemClick(this);
}
