using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>One quick slot: what lies in it, and how many.</summary>
public class SlotItem : Component
{
    FastInventar _invItem = FastInventar.NONE;
    Shown<int> count;
    bool _locked;

    /// <summary>The slot whose click is being handled.</summary>
    public static SlotItem? current { get; private set; }

    /// <summary>The key that chooses it.</summary>
    public required Label id;

    public required Picture tx;
    public required Label cnt;
    public SlotKind kind = SlotKind.ANY;

    /// <summary>The name of what it holds.</summary>
    public string itemname = "";

    /// <summary>Shows that name, where there is room.</summary>
    public Label? title;

    public Sprite? lockSprite;

    /// <summary>Take the colour of its rarity.</summary>
    public Sprite[] colorizeSprites = [];

    public Handlers onClick { get; private set; } = [];

    public FastInventar invItem
    {
        get => _invItem;
        set
        {
            if (value == _invItem) return;
            _invItem = value;
            Show();
        }
    }

    public int cntvalue { set => ShowCount(value); }

    public bool locked
    {
        get => _locked;
        set
        {
            _locked = value;
            Object.Get<Toggle>()?.Enabled = !value;
            lockSprite?.Object.ActiveSelf = value;
        }
    }

    protected override void OnEnable() => Show();

    void OnClick()
    {
        current = this;
        try { onClick.Run(); }
        finally { current = null; }
    }

    void OnTooltip(bool show)
    {
        if (show && itemname.Length > 0) Tooltip.Show(itemname);
        else Tooltip.Hide();
    }

    /// <summary>Shows the slot, and again when a bundle has arrived: its picture may be in it.</summary>
    [Hears(Messages.BundleLoaded)]
    void Show()
    {
        tx.Texture = Zolt.RM.getTextureByFI(_invItem);
        itemname = Zolt.IS?.NameOf(_invItem) ?? "";
        title?.Text = itemname != "" ? itemname : Localize.is_no_item;
        cnt.Object.ActiveSelf = _invItem.Type == InventarType.items;
        var rarity = Zolt.IS?.getRareColorByFI(_invItem, useSkin: true) ?? Color.White;
        foreach (var sprite in colorizeSprites) sprite.Color = rarity;
    }

    protected override void OnUpdate()
    {
        if (_invItem.Type != InventarType.items || _invItem.Num < 0) return;
        if (Zolt.BCS?.ps is { } avatar) ShowCount(avatar.itemCnt(_invItem));
        else if (Zolt.GPS is { } profile) ShowCount(profile.inventarItems[_invItem.Num]);
    }

    void ShowCount(int value)
    {
        if (count.Changes(value)) cnt.Text = $"{value}";
    }
}
