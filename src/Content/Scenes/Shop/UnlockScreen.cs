using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_unlock".</summary>
static class UnlockScreen
{
    public static SceneObject Build()
    {
        const int width = 420, height = 330, inner = width - 64;
        var name = Kit.Text("name", "", 0, 126, Theme.Current.TitleText, width: inner);
        var picture = Entries.Picture("picture", 0, 42, 110);
        picture.Part<Picture>().Width = inner;
        var why = Kit.Text("why", "", 0, -38, Theme.Current.SmallText, Theme.Current.QuietText, width: inner);
        var price = PriceButtons.Money("unlock_now", 0, -114, inner, 52, text: "Unlock");
        var menu = new UnlockDialog { nameLabel = name.Part<Label>(), label = why.Part<Label>(), picture = picture.Part<EntryPicture>(), price = price.Part<PriceButton>() };
        price.Part<Button>().Clicked.Add(menu, nameof(UnlockDialog.onUnlock));
        return Dialogs.Frame(UnlockDialog.ObjectName, "", width, height, hasCross: true).With(menu).Holding(name, picture, why, price);
    }
}
