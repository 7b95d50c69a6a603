using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>One of the three rows of quick slots: switches to it, or shows what is in it.</summary>
public sealed class SetItem : Component
{
    /// <summary>Counts from 0.</summary>
    public int index;

    public Label? setLabel;
    public EntryPicture[] tx = [];

    protected override void OnCreate() => Object.Get<Toggle>()?.Changed.Add(this, nameof(onChange));

    protected override void OnEnable() => Invalidate();

    [Hears(Messages.LanguageChanged, Messages.WeaponsChanged)]
    public void Invalidate()
    {
        if (Zolt.GPS is not { } profile) return;
        setLabel?.Text = Localize.Format("ui_set", index + 1);
        foreach (var (slot, picture) in tx.Index())
        {
            var entry = profile.fastInventarABC[index][slot];
            picture.Object.ActiveSelf = entry != FastInventar.NONE;
            if (entry != FastInventar.NONE) picture.Show(entry);
        }
        if (index == profile.fastInventarSet) Object.Get<Toggle>()?.Value = true;
    }

    void onChange()
    {
        if (Zolt.GPS is not { } profile || Toggle.Current is not { Value: true } || index == profile.fastInventarSet) return;
        profile.ChangeSet(index);
        Zolt.SendMonoMessage(Messages.WeaponsChanged);
    }
}
