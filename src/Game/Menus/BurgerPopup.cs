namespace Vantor.Game;

/// <summary>Leads to the pages that have no tab in the bar.</summary>
public sealed class BurgerPopup : UIPopupMenu
{
    public const string ObjectName = "burger_popup";

    public void onPageClick(string page)
    {
        Hide();
        TeskMenu.OpenTab(page);
    }

    public void onClanClick()
    {
        Hide();
        MainMenu.OpenClanMenu();
    }

    public void onDialogClick(string dialog)
    {
        Hide();
        TeskUI.FindAndOpenDialog(dialog);
    }
}
