/*
 * Records the messages a component gets as lines of text, so that tests can compare what was told
 * and in which order. Pad builds an object to hit, Put shows it and empties the list, and Told
 * then holds what follows.
 */
using System.Numerics;
using Vantor.Engine.Ui;
using static Vantor.Engine.Tests.Ui.Player;

namespace Vantor.Engine.Tests.Ui;

/// <summary>Writes down what its object is told.</summary>
sealed class Ear : Component
{
    /// <summary>
    /// One list serves all ears, so entries of several mix in the order they came; Player.SitDown
    /// empties it for a new run.
    /// </summary>
    public static readonly List<string> Told = [];

    public string Name = "";

    protected override void OnCreate() => Told.Add(Name + "create");
    protected override void OnEnable() => Told.Add(Name + "enable " + Name);
    protected override void OnStart() => Told.Add(Name + "start");
    /// <summary>
    /// No override ties these handlers to the engine, so the compiler won't notice a changed name.
    /// </summary>
    void OnPress(bool down) => Told.Add("press " + down);
    void OnClick() => Told.Add("click");
    void OnDoubleClick() => Told.Add("double click");
    void OnDragStart() => Told.Add("drag start");
    void OnDrag(Vector2 delta) => Told.Add("drag " + delta.X);
    void OnDragEnd() => Told.Add("drag end");
    void Heard() => Told.Add(Name + " heard");

    /// <summary>Something that can be hit, a hundred units wide.</summary>
    public static SceneObject Pad(string name, float x = 0, params ReadOnlySpan<Component> parts)
    {
        var pad = Kit.Box(name, x, 0, 100, 100);
        pad.Add(new HitBox());
        foreach (var part in parts) pad.Add(part);
        return pad;
    }

    /// <summary>Opens a screen; what was told until then is forgotten.</summary>
    public static void Put(params SceneObject[] objects)
    {
        var root = new SceneObject("screen");
        foreach (var part in objects) root.Add(part);
        Scenes.Add(root);
        Frame();
        Told.Clear();
    }
}
