using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"TutorialGO": what stands along the tutorial's way, and what each part of it teaches.</summary>
static class TutorialLessons
{
    const float OnGround = Tutorial.Ground + 0.5f, OnTerrace = Tutorial.Terrace + 0.5f;
    const float GateWidth = 8, GateHeight = 3;

    static readonly Color chip = Color.Hex(0xE3C36B);

    /// <summary>All places are those of the map as it is built, before it is turned.</summary>
    public static SceneObject Build()
    {
        var start = At("start", 23.5f, OnGround, 10);
        var lessons = new TutorialController { start = start, hints = new Template(TutorialHints.Build()), glow = new Template(TutorialHints.Glow()) };
        var (first, second) = (Gate("first gate", Tutorial.FirstWall), Gate("second gate", Tutorial.SecondWall));

        var shooting = Text("ui_tutorial_shoot", 34.5f, OnTerrace);
        Teach(shooting, lessons, "ShowShot", "ShowHowAiming");
        var targets = Dummies("targets", OnTerrace, health: 100, (19, 41), (23.5f, 42), (28, 41));
        targets.onKilledNear.Add(lessons, "OffGlow");
        Open(targets, first, "ui_tutorial_go_on");

        var throwing = Text("ui_tutorial_throw", 78, OnGround);
        Teach(throwing, lessons, "ShowZoom", "ShowGrenade");
        var hidden = Dummies("hidden", OnGround, health: 30, (21.5f, 87), (23.5f, 87.5f), (25.5f, 87));
        hidden.onKilledNear.Add(lessons, "OffGlow");
        Open(hidden, second, "ui_tutorial_gate");

        var end = Volume("end", 101, OnGround);
        Teach(end, lessons, "onCompleted");
        var light = MissionParts.Light();
        light.Transform.LocalPosition = new Vector3(23.5f, OnGround + 0.5f, 101);
        var way = new SceneObject("way")
        {
            Transform = { LocalPosition = new Vector3(Tutorial.Width - 1, 0, Tutorial.Length - 1), LocalAngles = new Vector3(0, 180, 0) },
            Parts =
            {
                start, Text("ui_tutorial_stairs", 24, OnGround), shooting, targets.Object, first,
                Text("ui_tutorial_use", 52, OnGround), Text("ui_tutorial_door", 59.5f, OnGround), Text("ui_tutorial_aim", 67, OnGround), throwing, hidden.Object, second, light, end,
            },
        };
        return new SceneObject("TutorialGO") { Parts = { lessons, way } };
    }

    static SceneObject At(string name, float x, float y, float z) => new(name) { Transform = { LocalPosition = new Vector3(x, y, z) } };

    // ---- what one walks through ----

    /// <summary>A volume from wall to wall: nobody gets past it.</summary>
    static SceneObject Volume(string name, float z, float floor) => At(name, (Tutorial.Width - 1) / 2f, floor, z)
        .With(new BoxCollider { Trigger = true, Center = new Vector3(0, 2, 0), Size = new Vector3(Tutorial.Width, 4, 1.5f) });

    static SceneObject Text(string key, float z, float floor) => Volume(key, z, floor).With(new TutorialText { locale = key });

    static void Teach(SceneObject volume, TutorialController lessons, params string[] steps)
    {
        var activator = new TutorialActivator();
        foreach (var step in steps) activator.onTrigger.Add(lessons, step);
        volume.Add(activator);
    }

    // ---- what bars the way ----

    /// <summary>A grating that sinks into the ground.</summary>
    static SceneObject Gate(string name, int z)
    {
        var bars = new BoxMesh();
        for (var x = 0.5f; x < GateWidth; x++) bars.Add(new Vector3(x - GateWidth / 2, GateHeight / 2, 0), new Vector3(0.22f, GateHeight, 0.22f), Color.Hex(0x4A4E57));
        foreach (var y in (float[])[0.6f, GateHeight - 0.3f]) bars.Add(new Vector3(0, y, 0), new Vector3(GateWidth, 0.2f, 0.3f), Color.Hex(0xFFB02E));
        var grating = new SceneObject("grating")
        {
            Parts = { bars.Renderer(), new BoxCollider { Center = new Vector3(0, GateHeight / 2, 0), Size = new Vector3(GateWidth, GateHeight, 0.4f) } },
        };
        var sink = new Clip("open", 1.2f) { Tracks = [new("grating", [new(0, Position: Vector3.Zero), new(1.2f, Position: new Vector3(0, -GateHeight - 0.2f, 0))])] };
        return At(name, 23.5f, OnGround, z).With(new TutorialDoor(), new ClipPlayer { Clips = [sink] }).Holding(grating);
    }

    static void Open(TutorialKill targets, SceneObject gate, string words)
    {
        var said = new TutorialText { locale = words };
        gate.Add(said);
        targets.onKilledNear.Add(gate.Part<TutorialDoor>(), nameof(TutorialDoor.Activate));
        targets.onKilledNear.Add(said, nameof(TutorialText.ShowText));
    }

    // ---- what one shoots at ----

    static TutorialKill Dummies(string name, float floor, int health, params (float X, float Z)[] places)
    {
        var group = new TutorialKill();
        var all = new SceneObject(name) { Parts = { group } };
        foreach (var (x, z) in places)
        {
            var pawn = new TutorialPawn { health = health, bloodType = 1, pieces = BattleEffects.Splinters(chip) };
            pawn.onTrigger.Add(group, nameof(TutorialKill.KilledNearPawn));
            group.kills = [.. group.kills, pawn];
            var dummy = Models.Build("Items/dummy", Layers.Shootable);
            dummy.Transform.LocalPosition = new Vector3(x, floor, z);
            dummy.Transform.LocalAngles = new Vector3(0, 180, 0);
            all.Add(dummy.With(pawn, new CapsuleCollider { Radius = 0.45f, Height = 1.8f, Center = new Vector3(0, 0.9f, 0) }, new GroundShadow()));
        }
        return group;
    }
}
