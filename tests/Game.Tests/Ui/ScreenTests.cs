using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

/// <summary>Parts of screens in a window of the reference size.</summary>
public abstract class ScreenTests : IDisposable
{
    protected ScreenTests()
    {
        Runtime.Start(headless: true);
        Screen.Resize(UiSpace.ReferenceWidth, UiSpace.ReferenceHeight);
    }

    public void Dispose() => Runtime.Stop();

    protected static SceneObject Holding(params ReadOnlySpan<Component> components) => new SceneObject("part").With(components);

    protected static void Frames(int count = 1) => ContentServer.Frames(count);
}
