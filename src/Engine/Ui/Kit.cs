namespace Vantor.Engine.Ui;

/// <summary>
/// The parts of every screen, ready in the theme's look: each call gives a tree to hang into another. Places are those of the
/// pivot, which is the centre unless told otherwise.
/// </summary>
public static class Kit
{
    /// <summary>A rounded panel of slate, to lay other things on.</summary>
    public static SceneObject Box(string name, float x, float y, int width, int height, Color? color = null, Pivot pivot = Pivot.Center, int depth = 0) => throw new NotImplementedException();

    public static SceneObject Text(string name, string text, float x, float y, int size = 0, Color? color = null, Pivot pivot = Pivot.Center, int width = 0, int depth = 5) => throw new NotImplementedException();

    public static SceneObject Icon(string name, string sprite, float x, float y, int width, int height, Color? color = null, int depth = 5) => throw new NotImplementedException();

    /// <summary>Without a colour it is of slate; <see cref="Theme.Go"/> and <see cref="Theme.Danger"/> are for what starts and what destroys.</summary>
    public static SceneObject Button(string name, string text, float x, float y, int width = 200, int height = 48, Color? color = null, Callback? click = null, int depth = 1) => throw new NotImplementedException();

    /// <summary>A box to tick with a text beside it.</summary>
    public static SceneObject Check(string name, string text, float x, float y, int width = 240, bool on = false, int depth = 1) => throw new NotImplementedException();

    /// <summary>One of a row of tabs: toggles of one group.</summary>
    public static SceneObject Tab(string name, string text, string group, float x, float y, int width = 140, int height = 40, bool on = false, int depth = 1) => throw new NotImplementedException();

    public static SceneObject Bar(string name, float x, float y, int width, int height = 12, Color? color = null, int depth = 1) => throw new NotImplementedException();

    public static SceneObject Slider(string name, float x, float y, int width, int depth = 1) => throw new NotImplementedException();

    public static SceneObject Input(string name, string placeholder, float x, float y, int width, int height = 44, int depth = 1) => throw new NotImplementedException();

    /// <summary>
    /// A scroll view with its bar. Its object has the panel and the <see cref="ScrollView"/>; fill its child "list", which is a
    /// <see cref="Grid"/> of one column unless told otherwise.
    /// </summary>
    public static SceneObject List(string name, float x, float y, int width, int height, float rowHeight, int columns = 1, int depth = 1) => throw new NotImplementedException();
}
