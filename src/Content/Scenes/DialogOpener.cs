using Vantor.Engine;

namespace Vantor.Content;

public sealed class DialogOpener : Component
{
    public SceneObject? Dialog { get; init; }

    public void Open() => Dialog?.ActiveSelf = true;
    public void Close() => Dialog?.ActiveSelf = false;
    public void Ask() => Input.AskText("Otto");
}
