using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Leads to the pages that have no tab in the bar.</summary>
public sealed class BurgerPopup : UIPopupMenu
{
    public const string ObjectName = "burger_popup";

    long hiddenIn = -1;

    /// <summary>Opens it, unless this very click has just closed it.</summary>
    public void Toggle()
    {
        if (hiddenIn != Time.Frame) Object.ActiveSelf = true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        hiddenIn = Time.Frame;
    }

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
