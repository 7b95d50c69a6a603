using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Cards in a row that scrolls sideways. Two buttons lead to the next thing to be earned that is out of sight.</summary>
public sealed class CardStrip : Component
{
    public required ScrollView scroll;

    /// <summary>The buttons over both ends; each shows the card that it leads to.</summary>
    public required UiClickToMove targetBtnL, targetBtnR;

    /// <summary>The cards that the buttons may lead to, from left to right.</summary>
    public readonly List<IStripTarget> targets = [];

    protected override void OnUpdate()
    {
        var seen = scroll.Panel.ClipArea;
        IStripTarget? left = null, right = null;
        foreach (var target in targets)
        {
            if (!target.IsOpen) continue;
            var place = PlaceOf(target.Object);
            if (place < seen.X) left = target;
            else if (place > seen.Right) right ??= target;
        }
        Lead(targetBtnL, left);
        Lead(targetBtnR, right);
    }

    static void Lead(UiClickToMove button, IStripTarget? target)
    {
        button.Object.ActiveSelf = target is not null;
        if (target is null) return;
        button.tr = target.Object;
        button.tex?.Texture = target.Face?.Texture;
    }

    float PlaceOf(SceneObject card) => scroll.Panel.Transform.PointToLocal(card.Transform.Position).X;

    public bool IsInMiddle(SceneObject card) => MathF.Abs(scroll.Panel.ClipArea.Center.X - PlaceOf(card)) < Layout.BoundsOf(card, card.Transform).Size.X / 2;

    /// <summary>The row glides until the card is in the middle.</summary>
    public void MoveTo(SceneObject card) => UiClickToMove.Move(scroll.Panel, scroll, card);

    /// <summary>Brings a card to the middle at once, as far as the row goes.</summary>
    public void Show(SceneObject card)
    {
        scroll.ResetPosition();
        scroll.MoveBy(new(scroll.Panel.ClipArea.Center.X - PlaceOf(card), 0));
        scroll.RestrictWithinBounds(atOnce: true);
    }
}
