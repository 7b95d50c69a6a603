using Raylib_cs;
using Vantor.Engine;

namespace Vantor.Desktop.Tests;

/// <summary>A process has one window; what was uploaded to the card lives as long as it.</summary>
[CollectionDefinition(nameof(OneWindow))]
public sealed class OneWindow : ICollectionFixture<OneWindow>, IDisposable
{
    public const string Title = "Vantor is being tested";

    public OneWindow()
    {
        Window.Open(Title, 320, 320);
        Raylib.SetWindowMinSize(1, 1);       // Windows holds to the game's least size
        Raylib.SetWindowSize(320, 320);
    }

    public void Dispose() => Window.Close();
}
