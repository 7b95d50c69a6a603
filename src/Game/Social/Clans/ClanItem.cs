using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A clan in a list.</summary>
public sealed class ClanItem : Component
{
    public required Label titleLabel, tagLabel, playersLabel, ratingLabel;

    /// <summary>Marks the player's own.</summary>
    public required SceneObject own;

    public ClanInfo? info { get; private set; }

    public void Show(ClanInfo clan, int place)
    {
        info = clan;
        titleLabel.Text = $"{place}. {clan.name}";
        tagLabel.Text = $"[{clan.shortName.ToUpperInvariant()}]";
        playersLabel.Text = $"{clan.players}/{ClanInfo.MostPlayers}";
        ratingLabel.Text = $"{clan.rating}";
        own.ActiveSelf = clan.id == Zolt.GPS?.clanId;
    }
}
