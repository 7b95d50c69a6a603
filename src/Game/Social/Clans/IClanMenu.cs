namespace Vantor.Game;

/// <summary>A page that can change a clan.</summary>
public interface IClanMenu
{
    void updateClan(ClanInfo clan);
}
