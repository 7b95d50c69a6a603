using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A player's row in a table of scores, a team's list or a lobby.</summary>
public class TabRow : Component
{
    bool _isCurrent;

    /// <summary>The user id of the player.</summary>
    public string UID = "";

    /// <summary>The badge of his league.</summary>
    public required Picture rank;

    public required Label name;

    /// <summary>The numbers after the name.</summary>
    public Label[] cols = [];

    /// <summary>Marks the row of this machine's player.</summary>
    public required Sprite current;

    public Label? levelLabel;

    public bool isCurrent
    {
        get => _isCurrent;
        set
        {
            _isCurrent = value;
            current.Object.ActiveSelf = value;
        }
    }

    public void Show(PlayerInfo player)
    {
        UID = player.UID;
        name.Text = player.Name;
        rank.Texture = Zolt.RM.ligaTexForRating(Math.Max(0, player.rating));
        levelLabel?.Text = $"{player.Level + 1}";
        isCurrent = player.pp.IsLocal;
    }

    void OnClick()
    {
        if (UID.Length > 0) Zolt.SN?.gotoUserByUID(UID);
    }
}
