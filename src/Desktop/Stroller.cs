using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Desktop;

/// <summary>Walks the player's avatar to a place of the map, with keys as a person does.</summary>
sealed class Stroller : Component
{
    const float Near = 0.4f, BetweenLooks = 0.5f;

    readonly HeldKeys keys = new();
    readonly List<Vector3> corners = [];
    Vector3 aim;
    float looksAt;

    /// <summary>The last stroller has come to his place, or his battle has ended.</summary>
    public static bool HasArrived { get; private set; }

    public static Stroller? Begin(float x, float z)
    {
        HasArrived = false;
        if (Zolt.BCS?.ps is not { } avatar || Reach(avatar.Transform.Position, x, z) is not { } place) return null;
        var stroller = new Stroller { aim = place };
        Scenes.Add(new SceneObject("stroller") { Parts = { stroller } });
        return stroller;
    }

    /// <summary>Finds a floor at that place. Of several above each other it takes the one nearest in height that can be reached.</summary>
    static Vector3? Reach(Vector3 here, float x, float z)
    {
        const int highest = 24, apart = 2, beside = 2;
        var corners = new List<Vector3>();
        for (var height = 0; height <= highest; height += apart)
            foreach (var y in (float[])[here.Y - height, here.Y + height])
                if (Navigation.Nearest(new(x, y, z), beside) is { } place && Navigation.Path(here, place, corners, jumps: false)) return place;
        return null;
    }

    protected override void OnUpdate()
    {
        if (Zolt.BCS is not { ps: { IsAlive: true } avatar, gameProcess: BattleControllerScript.GameProcess.game } || Camera.Main is not { } eye)
        {
            Arrive();
            return;
        }
        var here = avatar.Transform.Position;
        if (Time.Now >= looksAt)
        {
            looksAt = Time.Now + BetweenLooks;
            if (!Navigation.Path(here, aim, corners, jumps: false)) corners.Clear();
        }
        while (corners.Count > 0 && IsAt(here, corners[0])) corners.RemoveAt(0);
        if (IsAt(here, aim)) Arrive();
        else if (corners.Count > 0) keys.Walk(ScreenMarks.Angle(eye, here, corners[0]));
        else keys.Stand();
    }

    void Arrive()
    {
        HasArrived = true;
        Object.Destroy();
    }

    static bool IsAt(Vector3 here, Vector3 place) => Vector2.Distance(new(here.X, here.Z), new(place.X, place.Z)) < Near;

    protected override void OnDestroy() => keys.LetGo();
}
