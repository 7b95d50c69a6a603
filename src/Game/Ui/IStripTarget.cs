using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A card that the buttons of a <see cref="CardStrip"/> may lead to.</summary>
public interface IStripTarget
{
    SceneObject Object { get; }

    /// <summary>What it brings.</summary>
    Picture? Face { get; }

    /// <summary>The card's reward is still to be had.</summary>
    bool IsOpen { get; }
}
