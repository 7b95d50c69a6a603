using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>The Town's car on the Town's ways.</summary>
public sealed class TownDriveTests : IDisposable
{
    const float Step = 1 / 60f;
    const int Lower = 17, Terrace = 19, Upper = 21;

    public void Dispose() => Runtime.Stop();

    /// <summary>From where it begins it drives north or south at full speed; it comes there, or not even with a run-up.</summary>
    static readonly (string Way, float X, int Floor, float From, float To, bool Open)[] ways =
    [
        ("the ramp to the terrace", 65, Lower, 55, 68, true),
        ("the ramp to the upper town", 61, Terrace, 67, 77, true),
        ("that ramp down again", 61, Upper, 79, 67, true),
        ("the stone bridge", 64, Lower, 24, 40, true),
        ("a wooden bridge", 30, Lower, 42, 25, true),
        ("the stairs to the terrace", 30, Lower, 57, 68, false),
        ("the southern kerb of the canal", 33, Lower, 23, 31, false),
        ("its northern kerb", 50, Lower, 42, 34, false),
    ];

    [Fact]
    public void A_car_takes_ramps_and_bridges_and_neither_stairs_nor_kerbs()
    {
        BattleClient.EnterAlone(GameType.shooter, 1, "Town");
        while (Zolt.BCS?.ps is null) Runtime.Frame(Step);
        var own = Zolt.BCS.ps;
        own.SetInvulnerabilityTime(300);
        var wrong = new List<string>();
        foreach (var (way, x, floor, from, to, open) in ways)
        {
            var north = to > from;
            var car = Zolt.ASS3!.transportTemplates[0].Spawn(new Vector3(x, floor, from), Angles.Rotation(0, north ? 0 : 180)).Get<SimpleCarScript>()!;
            for (var frame = 0; frame < 60; frame++) Runtime.Frame(Step);
            car.TryToDrive(own.onlineId);
            Input.Feed.Down(Key.W);
            var arrived = false;
            for (var frame = 0; frame < 360 && !arrived; frame++)
            {
                Runtime.Frame(Step);
                arrived = north ? car.Transform.Position.Z > to : car.Transform.Position.Z < to;
            }
            Input.Feed.Up(Key.W);
            if (arrived != open) wrong.Add($"{way}: {car.Transform.Position:0.0}");
            car.ExitDrive(own.onlineId);
            car.Object.DestroyNow();
        }
        Assert.Empty(wrong);
    }

    [Fact]
    public void A_parked_car_stays_on_a_ramp()
    {
        BattleClient.EnterAlone(GameType.shooter, 1, "Town");
        while (Zolt.BCS?.ps is null) Runtime.Frame(Step);
        var car = Zolt.ASS3!.transportTemplates[0].Spawn(new Vector3(65, Lower + 1, 63), Quaternion.Identity);
        for (var frame = 0; frame < 300; frame++) Runtime.Frame(Step);
        Assert.InRange(car.Transform.Position.Z, 62.5f, 63.5f);
    }
}
