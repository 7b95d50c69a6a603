using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Passes what the pointer does to an object on to those above it that want to know.</summary>
public class BubleUp : Component
{
    /// <summary>The one that passes something on now.</summary>
    public static BubleUp? current { get; private set; }

    /// <summary>Passes nothing on.</summary>
    public bool eat;

    void OnHover(bool over) => Pass("OnHover", over);
    void OnPress(bool pressed) => Pass("OnPress", pressed);
    void OnSelect(bool selected) => Pass("OnSelect", selected);
    void OnClick() => Pass("OnClick", null);
    void OnDoubleClick() => Pass("OnDoubleClick", null);

    void Pass(string message, object? argument)
    {
        if (current is not null || eat) return;
        current = this;
        try
        {
            for (SceneObject? at = Object; at is not null; at = at.Parent)
                if (at.ActiveSelf && at.Get<BubleUp>() is not null) at.Send(message, argument);
        }
        finally { current = null; }
    }
}
