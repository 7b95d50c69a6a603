using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

public static partial class GalleryScene
{
    static SceneObject Parts() => Page("parts", Selections(), Pages(), Marks());

    static SceneObject Selections()
    {
        var box = Column("Selections");
        box.Add(Selector.Build("language", 0, 160, Inner, texts: ["English", "Русский"]));
        box.Add(Selector.Build("quality", 0, 104, Inner, texts: ["Low", "Normal", "High", "As high as this machine can bear it"]));
        box.Add(PopupList.Build("maps", 0, 48, Inner, items:
            ["Arena", "Town", "Island", "Захват флага", "A yard with a long name between high walls", "Canal", "Market", "Harbour"]));
        box.Add(PopupList.Build("regions", 0, -200, Inner, rows: 3, items: ["Europe", "Asia", "America"]));
        return box;
    }

    static SceneObject Pages()
    {
        var box = Column("Pages");
        var list = PagedList.Build("pages", 0, 20, new Vector2(88, 100), 2, 3, delay: 4);
        if (list.Child("view") is { } view)
        {
            for (var i = 0; i < 15; i++) view.Add(Card(i + 1));
            view.Part<PagePanel>().Reposition();
        }
        box.Add(list);
        return box;
    }

    static SceneObject Card(int number)
    {
        var card = Kit.Box("card " + number, 0, 0, 88, 100, Theme.Raised, depth: 1);
        card.Add(Kit.Text("number", $"{number}", 0, 0, Theme.LargeText, RarityOf(number)));
        return card;
    }

    static SceneObject Marks()
    {
        var box = Column("Marks");
        var marker = new HotMarker { marker = new SceneObject("none"), patch = "gallery" };
        box.Add(marker);
        var shop = Kit.Button("shop", "Shop", 0, 160, Inner, click: new Callback(marker, nameof(HotMarker.me)));
        NewMark.Add(shop, EpicShopMenu.PageName);
        var news = Kit.Button("news", "News", 0, 104, Inner, click: new Callback(marker, nameof(HotMarker.mnw)));
        NewMark.Add(news, NewsDialog.ObjectName);
        var sound = Kit.Button("sound", "", 0, 48, Inner);
        var toggle = new ToggleTextButton
        {
            label = sound.Children[0].Part<Label>(),
            states = ["Sound is off", "Sound is on"],
            onStyle = Theme.ButtonOf(Theme.Go),
        };
        sound.Add(toggle);
        toggle.value = true;
        var waiting = Kit.Box("waiting", 0, -60, 120, 120, Theme.Raised, depth: 1);
        waiting.Add(Spinner.Sign());
        box.Parts.Add([shop, news, sound, waiting]);
        return box;
    }
}
