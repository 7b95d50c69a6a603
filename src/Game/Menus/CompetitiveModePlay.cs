using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A way to play that counts for the player's rating, so that his league stands on its tile.</summary>
public sealed class CompetitiveModePlay : OnlineModePlay
{
    public required Picture icon;

    protected override void OnEnable() => ShowLeague();

    [Hears(Messages.BundleLoaded)] void ShowLeague() => icon.Texture = Zolt.RM.ligaTexForRating(-1);
}
