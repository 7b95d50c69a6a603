using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

/// <summary>
/// Pictures of widgets are kept until something changes: whatever changes, the screen must look as if it were drawn for the first
/// time.
/// </summary>
public class RandomScreenTests
{
    static readonly string[] sprites = ["circle", "box", "flat", "check", "no such thing"];

    readonly Random random = new(4);

    public RandomScreenTests() => SitDown();

    SceneObject Part(int depth)
    {
        Component face = random.Next(4) switch
        {
            0 => new Label { Text = "Otto " + random.Next(100), Size = 12 + random.Next(20) },
            1 => new Panel { Depth = random.Next(3), Clips = random.Next(2) == 0, Clip = new Rect(-200, -200, 400, 400) },
            2 => new Button { Style = Theme.Current.ButtonOf(Theme.Current.Go) },
            _ => new Sprite { Name = sprites[random.Next(sprites.Length)], Width = 20 + random.Next(80), Depth = random.Next(3) },
        };
        return new SceneObject("part")
        {
            ActiveSelf = random.Next(6) > 0, Transform = { LocalPosition = Somewhere() },
            Parts = { face, new HitBox { Size = new Vector2(60) }, Enumerable.Range(0, depth).Select(_ => Part(depth - 1)) },
        };
    }

    Vector3 Somewhere() => new(random.Next(-200, 200), random.Next(-150, 150), 0);

    void Change()
    {
        var all = Scenes.All<HitBox>(inactiveToo: true);
        SceneObject one = all[random.Next(all.Count)].Object, other = all[random.Next(all.Count)].Object;
        switch (random.Next(13))
        {
            case 0: one.ActiveSelf = !one.ActiveSelf; break;
            case 1: one.Transform.LocalPosition = Somewhere(); break;
            case 2: one.Transform.LocalScale = new Vector3(random.Next(1, 3)); break;
            case 3 when !other.IsPartOf(one): one.Transform.SetParent(other, keepWorldPose: false); break;
            case 4 when all.Count > 20: one.Destroy(); break;
            case 5 when all.Count < 60: other.Add(Part(1)); break;
            case 6: one.Get<Widget>()?.Depth = random.Next(4); break;
            case 7: one.Get<Widget>()?.Pivot = (Pivot)random.Next(9); break;
            case 8: one.Get<Label>()?.Text = "Anna " + random.Next(1000); break;
            case 9: one.Get<Panel>()?.Depth = random.Next(4); break;
            case 10: one.Get<Widget>()?.Color = new Color32((byte)random.Next(255), 200, 100); break;
            case 11: Screen.Resize(random.Next(800, 1200), 600); break;
            case 12: one.Get<Button>()?.IsEnabled = random.Next(2) == 0; break;
        }
    }

    static Vertex[] Picture()
    {
        Widgets.Compose();
        return Widgets.Canvas.Vertices.ToArray();
    }

    [Fact]
    public void A_kept_picture_is_the_same_as_a_new_one()
    {
        const int framesToRest = 12;
        for (var round = 0; round < 300; round++)
        {
            while (Scenes.All<HitBox>(inactiveToo: true).Count < 20) Scenes.Add(Part(2));
            for (var i = random.Next(4); i >= 0; i--) Change();
            for (var frame = 0; frame < framesToRest; frame++)
            {
                Runtime.Frame(0.02f);
                Widgets.Compose();
            }
            var kept = Picture();
            foreach (var widget in Scenes.All<Widget>()) widget.picture = null;
            Assert.True(kept.AsSpan().SequenceEqual(Picture()), $"In round {round} something looked old.");
        }
    }
}
