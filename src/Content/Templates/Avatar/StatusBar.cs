using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What floats over an avatar: a name, its health, and for the own one the magazine.</summary>
static class StatusBar
{
    const float Width = 1.1f;

    /// <summary>No wall cuts a name: it is there whole, or not at all.</summary>
    static readonly Material above = new(MaterialKind.Transparent) { Name = "status bar", OnTop = true };

    public static SceneObject Build()
    {
        var name = new WorldText { Size = 0.42f, OnTop = true };
        var health = new GroundBar { Width = Width, Height = 0.12f, Material = above };
        var magazine = new GroundBar { Width = Width, Height = 0.06f, Material = above };
        var bar = new PlayerStatusBar { playerName = name, healthImage = health, weaponShootingCountImage = magazine };
        return new SceneObject("status bar") { Parts = { bar, At(2.75f, "name", name), At(2.3f, "health", health), At(2.02f, "magazine", magazine) } };
    }

    /// <summary>The camera looks down, so heights are seen at half their size.</summary>
    static SceneObject At(float height, string name, Component part)
    {
        var place = new SceneObject(name) { Parts = { part } };
        place.Transform.LocalPosition = new Vector3(0, height, 0);
        return place;
    }
}
