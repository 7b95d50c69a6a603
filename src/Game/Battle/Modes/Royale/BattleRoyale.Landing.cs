using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Before anybody fights, all choose on a map where they land. The room's clock ends it for all at once.
partial class BattleRoyale
{
    const double Settling = 2;                   // seconds between the map and the first step
    const float FromAbove = 200;
    const float Aside = 3;                       // blocks that one may land beside the place

    readonly List<Vector3> wayHome = [];

    double freezeTime = -1;

    /// <summary>Where the bots land, as points of the picture; the room's master says it.</summary>
    public IReadOnlyList<Vector2> botPoints { get; private set; } = [];

    public Vector2 ownPoint { get; private set; }

    /// <summary>Seconds in which one may still choose; none as long as the room's master hasn't said.</summary>
    public double? SecondsToChoose => freezeTime < 0 ? null : Math.Max(0, freezeTime - Net.Client.ServerTime);

    public override void BeginGame()
    {
        battle.startFreeze = battle.startInvisible = true;
        hud?.BattleRoyele.Object.ActiveSelf = false;         // there is nothing to count before the fight
        if (RoomPlayers.Watches(Net.Client.LocalPlayer))
        {
            battle.EnterGame(respawnPlace());
            return;
        }
        SetPositionForRespawn(LandingPicture.GetRandomPos());
        battle.EnterGame(FindRespawnPoint(LandingPicture.calculatePositionResp(ownPoint)));
        hud?.disembarkationScript.Show(this);
    }

    /// <summary>Takes the player's choice, a point of the picture, and sets him down there at once.</summary>
    public void SetPositionForRespawn(Vector2 tp)
    {
        ownPoint = tp;
        var place = LandingPicture.calculatePositionResp(tp);
        if (battle.ps is { IsAlive: true } own) own.Teleport(FindRespawnPoint(place), Vector3.Zero);
        Net.Client.LocalPlayer.Write(new PropertyTable { [RoomKeys.LandingPlace] = place, [RoomKeys.LandingPoint] = new Vector3(tp, 0) });
    }

    /// <summary>The ground below a place of the map, or the nearest from which one gets everywhere: nobody lands in the sea or on a cliff.</summary>
    public Vector3 FindRespawnPoint(Vector3 _selectPos)
    {
        var world = Zolt.WHS;
        return GroundAt(_selectPos + new Vector3(world?.sizeX / 2 ?? 0, 0, world?.sizeZ / 2 ?? 0));
    }

    /// <summary>The same for a place in the world. From the sea it leads straight towards the middle of the land.</summary>
    public Vector3 GroundAt(Vector3 place)
    {
        if (Scenes.WithTag("Respawn") is not [{ Transform.Position: var home }, ..]) return Nowhere;
        var middle = battleZone?.Transform.Position ?? home;
        var steps = 1 + (int)Vector2.Distance(new(place.X, place.Z), new(middle.X, middle.Z));
        for (var step = 0; step <= steps; step++)
            if (DryGround(Blend.Lerp(place, middle, (float)step / steps), home) is { } ground) return ground;
        return home;
    }

    /// <summary>Roofs and treetops are ground, too, but one doesn't get away from all of them.</summary>
    Vector3? DryGround(Vector3 place, Vector3 home)
    {
        if (!Physics.Ray(place with { Y = FromAbove }, -Vector3.UnitY, out var top, FromAbove, GameLayerMask.solid) || IsWet(top.Point)) return null;
        var ground = Navigation.Within(home, top.Point);
        var isThere = Vector3.Distance(ground, top.Point) < Aside && !IsWet(ground);
        return isThere && Navigation.Path(ground, home, wayHome, jumps: false) && Navigation.Path(home, ground, wayHome, jumps: false) ? ground : null;
    }

    static bool IsWet(Vector3 ground) => Zolt.WHS?.GetCubePhysType(ground + Vector3.UnitY / 2) is CubePhys.water or CubePhys.lava;

    // ---- the room's master ----

    void LeadLanding()
    {
        if (Net.Client.Room is not { } room || room.Properties.ContainsKey(RoomKeys.FreezeTime)) return;
        room.Write(RoomKeys.FreezeTime, Net.Client.ServerTime + config.landingTime);
        var bots = Enumerable.Range(0, Math.Max(0, Seats - Net.Client.Players.Count)).Select(static _ => new Vector3(LandingPicture.GetRandomPos(), 0));
        Net.Client.Raise(NetworkObject.SYNCHRON_POS_BOtS, bots.ToArray(), Receivers.All, cache: EventCache.Keep);
    }

    static int Seats => Zolt.GPS?.getGameTypeConfig(GameType.battleRoyale).playersMax ?? 0;

    public override void OnEvent(byte code, object? content, int sender)
    {
        if (code != NetworkObject.SYNCHRON_POS_BOtS || sender != Net.Client.Master?.ActorNumber || content is not Vector3[] points) return;
        botPoints = [.. points.Take(Seats).Select(LandingPicture.Within)];
    }

    // ---- every frame until it is over ----

    void Land()
    {
        if (freezeTime < 0) AwaitCountdown();
        if (freezeTime < 0 || Net.Client.ServerTime < freezeTime) return;
        if (battle.startInvisible) Appear();
        if (Net.Client.ServerTime >= freezeTime + Settling) BeginFight();
    }

    /// <summary>No master keeps the others waiting for longer than he may.</summary>
    void AwaitCountdown()
    {
        var latest = Net.Client.ServerTime + config.landingTime + Settling;
        if (Net.Client.Room is { } room && room.TryGet(RoomKeys.FreezeTime, out double at)) freezeTime = at >= 0 && at <= latest ? at : latest;
        else if (GivesUpMaster(battle.gameTime)) freezeTime = latest;
        else return;
        survivors.Begin(Present());
    }

    /// <summary>Shows everybody at his place as the fight begins. Nobody is hurt before he has looked around.</summary>
    void Appear()
    {
        battle.startInvisible = false;
        hud?.disembarkationScript.Hide();
        foreach (var avatar in Scenes.All<PlayerScript>())
        {
            avatar.SetView(true);
            if (!avatar.dead) avatar.ShowArrival(avatar.Transform.Position);
            avatar.SetInvulnerabilityTime(config.safeTime);
        }
    }

    void BeginFight()
    {
        battle.startFreeze = false;
        if (interestZones is { } zones && Net.Client.Players.Count == 1) zones.length = zones.width = config.zonesAlone;
        hud?.disembarkationScript.EndCountdown();
        battle.gameStartTime = Time.Real - (float)(Net.Client.ServerTime - freezeTime - Settling);
        battle.gameEndTime = (int)battle.gameStartTime + battle._gameMaxTime;
        survivors.Begin(Present());
        battle.TellAim();
        Run(KillRandomInvisibleBot());
    }
}
