using System.Collections;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The prizes of the battle, face down until they are turned over.</summary>
public class EndBattlePageSpins : Component
{
    /// <summary>The server may never answer; nobody waits longer for his prizes.</summary>
    const float Patience = 10;

    const float BetweenCards = 0.5f;

    public enum State { Waiting, Closed, Turning, Done }

    public required CardPrize[] cards;
    public required Grid row;

    /// <summary>Says that they are still to come, or that there are none.</summary>
    public required SceneObject waiting, empty;

    public State state { get; private set; }

    /// <summary>Seconds since the program started.</summary>
    public float waitsSince { get; private set; } = float.NaN;

    /// <summary>Runs while the menu is open, whatever page is shown.</summary>
    public void Look(BattleControllerScript battle)
    {
        if (state != State.Waiting) return;
        if (float.IsNaN(waitsSince)) waitsSince = Time.Real;
        if (battle.StatsSent || Time.Real - waitsSince > Patience) Deal(battle.endGameGift);
    }

    void Deal(FastInventarCnt[] gifts)
    {
        gifts = [.. gifts.Where(gift => gift.fi.Type != InventarType.none).Take(cards.Length)];
        for (var i = 0; i < cards.Length; i++)
        {
            cards[i].Object.ActiveSelf = i < gifts.Length;
            if (i < gifts.Length) (cards[i].fi, cards[i].cnt) = (gifts[i].fi, gifts[i].cnt);
        }
        row.Reposition();
        ZoltAnalytics.SendStat("spin", new Dictionary<string, object> { ["t"] = gifts.Length });
        waiting.ActiveSelf = false;
        empty.ActiveSelf = gifts.Length == 0;
        state = gifts.Length == 0 ? State.Done : State.Closed;
    }

    /// <summary>Turns one card after the other.</summary>
    public void Show()
    {
        if (state != State.Closed) return;
        state = State.Turning;
        Run(_Show());
    }

    IEnumerator _Show()
    {
        foreach (var card in cards)
        {
            if (!card.Object.ActiveSelf) continue;
            card.RotateFace();
            yield return new WaitSeconds(BetweenCards);
        }
        state = State.Done;
    }

    /// <summary>Cards that are still turning count as turned when the player comes back to the page.</summary>
    protected override void OnDisable()
    {
        if (state == State.Turning) state = State.Done;
    }
}
