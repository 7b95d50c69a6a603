using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_buy_item".</summary>
static class BuyItemScreen
{
    public static SceneObject Build()
    {
        const int width = 420, height = 300, inner = width - 64;
        var title = Kit.Text("title", "", 0, 112, Theme.Current.TitleText, width: inner);
        var picture = Entries.Picture("picture", -110, 26, 110);
        var count = Kit.Input("count", "", 74, 46, 84, 44);
        count.Part<TextInput>().Validation = InputValidation.Integer;
        count.Part<TextInput>().Limit = 4;
        var slider = Kit.Slider("slider", 74, -4, 190);
        var buy = PriceButtons.Money("buy", 0, -102, inner, 52, text: "ui_buy");
        var menu = new BuyItemDialog
        {
            title = title.Part<Label>(), tx = picture.Part<EntryPicture>(), cnt = count.Part<TextInput>(), slider = slider.Part<Slider>(), btn = buy.Part<PriceButton>(),
        };
        buy.Part<Button>().Clicked.Add(menu, nameof(BuyItemDialog.onBuy));
        return Dialogs.Frame(BuyItemDialog.ObjectName, "", width, height, hasCross: true).With(menu).Holding(title, picture, count, slider, buy.With(new Shortcut()),
            Kit.IconButton("less", "minus", 0, 46, click: new Callback(menu, nameof(BuyItemDialog.onDec))),
            Kit.IconButton("more", "plus", 148, 46, click: new Callback(menu, nameof(BuyItemDialog.onInc))));
    }
}
