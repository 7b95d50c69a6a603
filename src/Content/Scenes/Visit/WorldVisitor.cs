using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// Takes a figure through a world in which no battle runs: Tab changes between walking and flying, N goes to the next spawn
/// point.
/// </summary>
public sealed class WorldVisitor : Component
{
    public required SceneObject Person { get; init; }
    public required SceneObject Eye { get; init; }

    /// <summary>Tells which keys work.</summary>
    public required Label Keys { get; init; }

    bool flying;
    int place;

    /// <summary>The visitor and his figure. The world must stand when it starts: whatever builds it comes before it.</summary>
    /// <param name="eye">The camera that will follow him.</param>
    public static SceneObject Build(SceneObject eye)
    {
        var figure = new SceneObject("figure")
        {
            Layer = Layers.ThisPlayer,
            Parts = { new CharacterController { Radius = 0.35f, Height = 1.7f, Center = new Vector3(0, 0.88f, 0) }, new Walker() },
        };
        eye.Add(new SmoothFollow { Followed = figure });
        eye.Add(new FlyCamera { Enabled = false });
        const int footHeight = 34;
        var keys = Kit.Text("keys", "", 0, footHeight / 2, Theme.Current.SmallText + 1);
        var visitor = new WorldVisitor { Person = figure, Eye = eye, Keys = keys.Part<Label>() };
        var foot = Kit.Cover("foot", Theme.Current.Panel, Pivot.Bottom, footHeight);
        var help = new SceneObject("help") { Parts = { new Panel(), foot, Kit.At("words", Pivot.Bottom, 0, 0, keys) } };
        return new SceneObject("visitor") { Parts = { figure, visitor, help } };
    }

    protected override void OnStart()
    {
        var body = InventoryScript.GetPlayerBody() ?? Figure.Build("finn");
        Person.Add(body);
        Eye.Get<SmoothFollow>()?.Followed = body;
        if (Zolt.GPS is { } profile) Person.SendDown(Messages.Dress, profile.DressText);
        Person.Add(new ShownWeapon());
        Keys.Text = Localize.T("ui_walk_keys");
        GoToNextPlace();
    }

    protected override void OnUpdate()
    {
        if (Input.Typing) return;
        if (Input.Pressed(Key.Escape)) Scenes.Load(GameContent.FirstScene);
        if (Input.Pressed(Key.Tab)) Fly(!flying);
        if (!Input.Pressed(Key.N)) return;
        Fly(false);
        GoToNextPlace();
    }

    void Fly(bool on)
    {
        flying = on;
        Person.Get<Walker>()?.Enabled = !on;
        Eye.Get<SmoothFollow>()?.Enabled = !on;
        Eye.Get<FlyCamera>()?.Enabled = on;
        Keys.Text = Localize.T(on ? "ui_fly_keys" : "ui_walk_keys");
        if (!on) return;
        Eye.Transform.Position += new Vector3(0, 6, -4);
        Eye.Transform.LocalAngles = new Vector3(35, 0, 0);
    }

    void GoToNextPlace()
    {
        var places = Scenes.WithTag("Respawn");
        if (places.Count > 0) Person.Transform.Position = places[place++ % places.Count].Transform.Position - new Vector3(0, 0.4f, 0);
    }
}
