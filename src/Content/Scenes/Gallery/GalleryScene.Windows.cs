using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

public static partial class GalleryScene
{
    static SceneObject Windows()
    {
        var left = Column("Dialogs");
        var opener = new DialogOpener();
        left.Add(opener);
        left.Add(Kit.Button("tell", "Tell", -70, 160, 132, click: new Callback(opener, nameof(DialogOpener.Tell))));
        left.Add(Kit.Button("question", "Question", 70, 160, 132, click: new Callback(opener, nameof(DialogOpener.Question))));
        left.Add(Kit.Button("find", "Find", -70, 104, 132, click: new Callback(opener, nameof(DialogOpener.Find))));
        left.Add(Kit.Button("ask", "Keyboard", 70, 104, 132, click: new Callback(opener, nameof(DialogOpener.AskText))));

        var middle = Column("Tooltips");
        string[] hints = ["Short", "A longer one that takes two lines or even three, because it has much to say", "Цена со скидкой"];
        foreach (var (row, hint) in hints.Index())
            middle.Add(Kit.Button($"hint {row}", "Rest here", 0, 160 - row * 56, Inner).With(new Hint { Text = hint }));
        var loose = Kit.Box("loose", 0, -90, 130, 60, Theme.Accent, depth: 5);
        loose.Add(Kit.Text("text", "Drag me", 0, 1, color: Theme.DarkText, depth: 6));
        loose.Add(new HitBox());
        loose.Add(new DragObject());
        middle.Add(loose);

        var right = Column("Overlays");
        right.Add(new OverlayExample { Place = right.Get<Sprite>() });
        var stand = Kit.Box("stage", 0, -78, Inner, 288, Theme.Sunk, depth: 1, sprite: "flat");
        var room = Room();
        var stage = new Stage { Camera = room.GetBelow<Camera>(), Width = 256, Height = 272, Depth = 2 };
        stand.Add(Kit.At("figure", 0, 0).With(stage));
        left.Add(stand);
        var page = Page("windows", left, middle, right);
        page.Add(room);
        return page;
    }

    /// <summary>A figure on a layer of its own, which only its camera sees.</summary>
    static SceneObject Room()
    {
        var figure = new SceneObject("figure")
        {
            Transform = { LocalAngles = new Vector3(0, 160, 0) },
            Parts = { new Turner { DegreesASecond = 30 }, Figure.Build("finn") },
        };
        var eye = new SceneObject("eye")
        {
            Transform = { LocalPosition = new Vector3(0, 1.25f, -3), LocalAngles = new Vector3(8, 0, 0) },
            Parts = { new Camera { FieldOfView = 38, Clear = ClearMode.DepthOnly, Mask = Layers.Mask(Layers.MenuRoom) } },
        };
        var room = new SceneObject("room") { Transform = { LocalPosition = new Vector3(0, 0, -5000) }, Parts = { figure, eye } };
        room.SetLayerBelow(Layers.MenuRoom);
        return room;
    }
}
