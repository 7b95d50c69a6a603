using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>An avatar on the Arena, steered by its player's keys and pointer.</summary>
public sealed class AvatarTests : IDisposable
{
    readonly WorldHolderScript world;

    public AvatarTests()
    {
        AvatarField.Open();
        world = ArenaWorld.Build();
        AvatarField.EnterAlone();
    }

    public void Dispose() => Runtime.Stop();

    static Vector3 Place(int number = 0) => Scenes.WithTag("Respawn")[number].Transform.Position;

    [Fact]
    public void The_own_avatar_stands_where_it_was_set_and_others_can_be_hit()
    {
        var own = AvatarField.Enter(Place());
        var bot = AvatarField.Enter(Place(1), [1, new PropertyTable { [RoomKeys.Nickname] = "Rob [b]" }]);
        AvatarField.Frames(1);
        Assert.Equal((Pawn.Local, 0, false, true), (own.type, own.viewType, own.bot, Zolt.BCS!.ps == own));
        Assert.Equal((Pawn.Remote, 0, true, "Rob "), (bot.type, bot.viewType, bot.bot, bot.playerName));
        Assert.True(own.controller!.Grounded);
        Assert.Equal([0, 8], ((PlayerScript[])[own, bot]).Select(avatar => avatar.Object.AllBelow<BoxCollider>().Count));
        Assert.Same(own.cameraComp, Camera.Main);
        var chest = bot.Transform.Position + new Vector3(0, 1.05f, 0);
        Assert.True(Physics.Ray(chest + new Vector3(2, 0, 0), -Vector3.UnitX, out var hit, 3, GameLayerMask.bones));
        Assert.Same(bot, hit.Collider.Object.GetAbove<Pawn>());
    }
}
