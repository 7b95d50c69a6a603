using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Lights a mark on whatever leads to something new: a screen's path such as "epicshop_menu/free".</summary>
public class HotMarker : Component
{
    const string WeaponSkins = "inventory_menu/slot0/Arsenal_menu/wskins_menu";

    static readonly Dictionary<string, bool> _hotMarked = [];

    public delegate void MoveDelegate(string node, bool state);

    public static event MoveDelegate? onBecomeHot;

    public required SceneObject marker;

    /// <summary>Lights up while a marked path contains this one.</summary>
    public string patch = "";

    public static void ToggleMark(string node, bool state)
    {
        _hotMarked[node] = state;
        onBecomeHot?.Invoke(node, state);
    }

    public static bool IsMarked(string path) => _hotMarked.Any(node => node.Value && node.Key.Contains(path, StringComparison.Ordinal));

    protected override void OnEnable()
    {
        onBecomeHot += cbHot;
        Show();
    }

    protected override void OnDisable() => onBecomeHot -= cbHot;

    void cbHot(string node, bool state) => Show();

    void Show()
    {
        if (marker.IsAlive) marker.ActiveSelf = IsMarked(patch);
    }

    // ---- marks that a button can set ----

    public void me() => ToggleMark(EpicShopMenu.PageName, true);
    public void mws() => ToggleMark(WeaponSkins, true);
    public void nmws() => ToggleMark(WeaponSkins, false);
    public void mnw() => ToggleMark(NewsDialog.ObjectName, true);
}
