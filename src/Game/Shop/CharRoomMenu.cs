using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A page with the player's figure on its stage.</summary>
public abstract class CharRoomMenu : Component
{
    public required StageRoom stage;

    protected override void OnEnable()
    {
        Zolt.SS?.require("Assets5", ShowFigure);
        stage.Shown?.Send(Messages.WeaponsChanged);      // the figure heard nothing while the page was closed
        ApplyDress();
    }

    void ShowFigure()
    {
        if (!this.IsAlive || stage.Shown is not null || Zolt.IS?.GetPlayerModel() is not { } figure) return;
        figure.Add(new ShownWeapon());
        stage.Show(figure, StageRoom.Facing);
        ApplyDress();
    }

    [Hears(Messages.CharacterChanged)] void UpdateChar() => ApplyDress();

    /// <summary>Dresses the figure in what the player wears, or tries on here.</summary>
    protected virtual void ApplyDress()
    {
        if (Zolt.GPS is { } profile) ApplyDress(profile.playerSkin, profile.playerClothes);
    }

    protected void ApplyDress(int playerSkin, int[] tempClothes)
    {
        if (stage.Shown is not { } figure) return;
        figure.Send(Messages.Dress, DressScript.Text(playerSkin, tempClothes));
        figure.SetLayerBelow(Layers.MenuRoom);
        stage.FitHeight();
    }
}
