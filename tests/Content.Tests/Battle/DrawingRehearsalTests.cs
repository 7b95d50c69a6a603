using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>What has been drawn before a battle no longer stops its picture.</summary>
public sealed class DrawingRehearsalTests : AmongBots
{
    [Theory]
    [InlineData("Town"), InlineData("Oasis")]
    public void Whatever_a_battle_shows_has_been_drawn_in_the_same_way_before(string map)
    {
        BattleClient.EnterAlone(GameType.shooter, 8, map);
        DrawingRehearsal.Begin();
        var stage = Scenes.Roots.Single(static root => root.Name == "drawing rehearsal");
        var known = stage.AllBelow<MeshRenderer>().Select(WayOf).Concat(stage.AllBelow<QuadRenderer>().Select(WayOf)).ToHashSet();
        Scenes.LoadBeside("HUDMob");
        var missing = new HashSet<string>();
        for (var passed = 0f; passed < 40; passed += Frame)
        {
            BattleClient.Shoot();
            Runtime.Frame(Frame);
            missing.UnionWith(Scenes.All<MeshRenderer>().Select(WayOf).Concat(Scenes.All<QuadRenderer>().Select(WayOf)).Where(way => !known.Contains(way)));
        }
        Assert.Empty(missing);
    }

    static string WayOf(MeshRenderer surface) => $"surface {WayOf(surface.Material ?? new(MaterialKind.Lit), surface.Tint.A < 1)}";
    static string WayOf(QuadRenderer strip) => $"strip {WayOf(strip.Material ?? new(MaterialKind.Transparent))}";

    /// <summary>Blending, depth and the picture's filter make the difference; colours don't. What is faded is drawn as if it were glass.</summary>
    static string WayOf(Material look, bool isFaded = false) =>
        $"{Blending(look.Kind, isFaded)} {look.OnTop} {(look.Texture is { } picture ? $"{picture.Shrinks} {picture.Smooth} {picture.Repeat}" : "plain")}";

    static string Blending(MaterialKind kind, bool isFaded) => kind is not (MaterialKind.Lit or MaterialKind.Unlit or MaterialKind.Outline) ? $"{kind}"
        : isFaded ? $"{MaterialKind.Transparent}" : "solid";
}
