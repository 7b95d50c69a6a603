using System.Collections;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_case": all that a case can give goes round on a strip, and the prize stops in its middle.</summary>
public sealed class CasesDialog : OpeningDialog
{
    public const string ObjectName = "dialog_case";

    const int LeastCells = 12;
    const float TimeToRead = 0.8f;

    FastInventar[] listNums = [];

    public required PrizeStrip strip;
    public required Label whatlabel;

    /// <summary>With an <see cref="ItemDescIcon"/>.</summary>
    public required Template itemPrefab;

    protected override void OnCreate()
    {
        btnKey.Object.Get<Button>()?.Clicked.Add(this, nameof(CountPress));
        base.OnCreate();
        strip.Stopped.Add(this, nameof(onStopped));
    }

    /// <summary>Counts every press of the button for the statistics, even if the player has too few keys.</summary>
    void CountPress() => ZoltAnalytics.SendStat("buycase_key", opened?.id ?? 0);

    /// <summary>Few things stand there several times, each as often as the others, so that the strip is long enough to go round.</summary>
    protected override void ShowContents()
    {
        whatlabel.Text = "";
        var sum = contents.Sum(line => line.probMul);
        var chances = Chance.Shuffle(contents.SelectMany(line => line.prizes.Select(prize => (prize.fi, Chance: 100f * line.probMul / sum / line.prizes.Length))));
        listNums = [.. chances.Select(entry => entry.fi)];
        ZGUITools.removeAllChildren(strip.spinner, destroy: true);
        for (var cells = 0; cells < LeastCells && chances.Length > 0; cells += chances.Length)
        {
            foreach (var (entry, chance) in chances)
            {
                var icon = itemPrefab.Spawn(parent: strip.spinner).Part<ItemDescIcon>();
                (icon.dontSkin, icon.fi, icon.countText) = (true, entry, $"{MathF.Round(chance)} %");
            }
        }
        strip.Reset();
    }

    protected override void Begin() => strip.Begin();

    protected override void Unveil()
    {
        var won = Array.FindIndex(listNums, entry => entry == gifts[0].fi.ForAll);
        if (won < 0) Reveal();
        else strip.StopAt(won, listNums.Length);
    }

    void onStopped()
    {
        whatlabel.Text = gifts is [var prize, ..] ? Zolt.IS?.NameOf(prize.fi.ForAll) ?? "" : "";
        Run(RevealSoon());
    }

    IEnumerator RevealSoon()
    {
        yield return new WaitSeconds(TimeToRead);
        Reveal();
    }

    protected override void ShowGift(FastInventarCnt[] prizes)
    {
        if (TeskUI.FindAndOpenDialog<CaseGiftDialog>(CaseGiftDialog.ObjectName) is not { } dialog) return;
        var (shown, count) = (prizes[^1].fi.ForAll, prizes[^1].cnt);
        (dialog.fi, dialog.giveCnt) = (shown, shown.Type == InventarType.items ? count : 0);
        dialog.Open(true);
    }
}
