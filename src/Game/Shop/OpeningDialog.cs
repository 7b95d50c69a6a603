using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A case or a box before it is opened: what it can give, how likely, and what opening it takes.</summary>
public abstract class OpeningDialog : Component
{
    FastInventarCnt[] won = [];
    bool isAsked;

    public required Label titleLabel, descLabel;

    /// <summary>Opens one that the player holds, and one for keys.</summary>
    public required SceneObject btn;
    public required KeyButton btnKey;

    protected CaseDescObj? opened { get; private set; }

    /// <summary>What the case can still give to the player.</summary>
    protected BoxRecord[] contents { get; private set; } = [];

    protected FastInventarCnt[] gifts => won;

    protected override void OnCreate()
    {
        btn.Get<Button>()?.Clicked.Add(this, nameof(onOpenBtn));
        btnKey.Object.Get<Button>()?.Clicked.Add(this, nameof(onOpenBtn));
    }

    /// <summary>Shows a case or a box in its own dialog.</summary>
    public static void Open(FastInventar item)
    {
        if (item.Type != InventarType.items || Zolt.IS?.itemDesc.ElementAtOrDefault(item.Num) is not CaseDescObj chosen) return;
        TeskUI.FindAndOpenDialog<OpeningDialog>(chosen is BoxDescObj ? BoxesDialog.ObjectName : CasesDialog.ObjectName)?.Show(chosen);
    }

    /// <summary>Shows the case that something can come out of. What is a case itself is shown.</summary>
    public static void ShowDialog(FastInventar fi)
    {
        if (Zolt.IS is not { } catalogue || Zolt.GPS is not { } profile) return;
        var isCase = fi.Type == InventarType.items && catalogue.itemDesc.ElementAtOrDefault(fi.Num) is CaseDescObj;
        Open(isCase ? fi : CaseBox.Find(catalogue, fi, profile.HasForGood));
    }

    public void Show(CaseDescObj chosen)
    {
        if (Zolt.GPS is not { } profile || isAsked) return;
        opened = chosen;
        contents = CaseBox.Contents(chosen.records, profile.HasForGood);
        titleLabel.Text = Localize.gameItemsNames[chosen.id];
        descLabel.Text = Localize.T(contents.Length == 0 ? "ui_case_empty" : $"gameItemsDesc[{chosen.id}]");
        ShowContents();
        ShowButtons(profile);
    }

    protected abstract void ShowContents();

    [Hears(Messages.ItemsChanged)]
    void ItemsCubesUpdate()
    {
        if (Zolt.GPS is { } profile && !isAsked && won.Length == 0) ShowButtons(profile);
    }

    /// <summary>A case with nothing new in it stays closed.</summary>
    protected virtual void ShowButtons(GameParamsScript profile)
    {
        if (opened is null) return;
        var isHeld = profile.inventarItems[opened.id] > 0;
        var canGive = contents.Length > 0 && !isAsked;
        btn.ActiveSelf = canGive && isHeld;
        btnKey.Object.ActiveSelf = canGive && !isHeld && opened.needKeyCount > 0;
        btnKey.value = opened.needKeyCount;
    }

    public void onOpenBtn()
    {
        if (Zolt.GPS is not { } profile || opened is null || isAsked) return;
        if (!profile.CanOpen(opened))
        {
            TeskUI.MessageBox(Localize.Format("ui_keys_short", opened.needKeyCount, profile.keyCount));
            return;
        }
        isAsked = true;
        ShowButtons(profile);
        Begin();
        profile.OpenCase(opened, Answer);
    }

    void Answer(FastInventarCnt[] prizes)
    {
        if (!this.IsAlive) return;
        (isAsked, won) = (false, prizes);
        if (prizes.Length == 0)
        {
            Object.ActiveSelf = false;
            TeskUI.MessageBox(Localize.T("ui_case_closed"));
        }
        else if (Running) Unveil();
        else Reveal();
    }

    /// <summary>Called when the server has been asked to open the case.</summary>
    protected virtual void Begin() { }

    /// <summary>The prize is known: ends in <see cref="Reveal"/>.</summary>
    protected virtual void Unveil() => Reveal();

    /// <summary>Shows the prize even if the player closes the dialog too early.</summary>
    protected override void OnDisable()
    {
        if (!Scenes.Unloading) Reveal();
    }

    protected void Reveal()
    {
        var prizes = won;
        won = [];
        if (prizes.Length == 0) return;
        Object.ActiveSelf = false;
        ShowGift(prizes);
    }

    protected abstract void ShowGift(FastInventarCnt[] prizes);
}
