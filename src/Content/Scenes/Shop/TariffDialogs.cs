using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_rent_item", "dialog_weapon" and "dialog_vip".</summary>
static class TariffDialogs
{
    const int Width = 420, Inner = Width - 64, Height = 440, ButtonStep = 58;

    static Theme Theme => Theme.Current;

    public static SceneObject Item()
    {
        SceneObject title = Title(), text = Text(), row = Tariffs("is_one_day", "is_one_week", "is_unlimit");
        var picture = Entries.Picture("picture", 0, 110, 96);
        var menu = new RentItemDialog { title = title.Part<Label>(), desc = text.Part<Label>(), buttons = Buttons(row), row = row.Part<Grid>(), tx = picture.Part<EntryPicture>() };
        return Dialogs.Frame(RentItemDialog.ObjectName, "", Width, Height, hasCross: true).With(menu).Holding(title, text, row, picture);
    }

    public static SceneObject Vip()
    {
        SceneObject title = Title(), text = Text(), row = Tariffs("is_one_day", "is_one_week", "is_one_mounth");
        var picture = Entries.Picture("picture", 0, 118, 84);
        picture.Part<EntryPicture>().file = "Icons/Marks/star.png";
        var left = Kit.Text("left", "", 0, 66, Theme.NormalText, Theme.Accent, width: Inner);
        var menu = new RentVIPDialog { title = title.Part<Label>(), desc = text.Part<Label>(), buttons = Buttons(row), row = row.Part<Grid>(), expireLabel = left.Part<Label>() };
        return Dialogs.Frame(RentVIPDialog.ObjectName, "", Width, Height, hasCross: true).With(menu).Holding(title, picture, text, row, left);
    }

    public static SceneObject Weapon()
    {
        SceneObject title = Title(), text = Text(), row = Tariffs("is_one_day", "is_one_week", "is_unlimit");
        var picture = Entries.Picture("picture", 0, 90, 130);
        var menu = new WeaponDialog { title = title.Part<Label>(), desc = text.Part<Label>(), buttons = Buttons(row), row = row.Part<Grid>(), tx = picture.Part<EntryPicture>() };
        return Dialogs.Frame(WeaponDialog.ObjectName, "", Width, Height, hasCross: true).With(menu).Holding(title, text, row, picture);
    }

    static SceneObject Title() => Kit.Text("title", "", 0, Height / 2f - 36, Theme.TitleText, width: Inner);

    static SceneObject Text()
    {
        var text = Kit.Text("description", "", 0, 30, Theme.SmallText, Theme.QuietText, width: Inner);
        text.Part<Label>().Height = 3 * Theme.SmallText;
        return text;
    }

    static SceneObject Tariffs(params string[] names)
    {
        var row = Kit.At("tariffs", 0, -Height / 2f + 50).With(new Grid { Arrangement = Arrangement.Columns, CellHeight = ButtonStep, Pivot = Pivot.Bottom });
        row.Parts.Add(names.Select((name, number) => PriceButtons.Money($"tariff_{number}", 0, 0, Inner, 50, text: name)));
        row.Part<Grid>().Reposition();
        return row;
    }

    static PriceButton[] Buttons(SceneObject row) => [.. row.Children.Select(button => button.Part<PriceButton>())];
}
