using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The kill feed: who killed whom with what, in a few lines that go after a moment.</summary>
public class HUDKills : Component
{
    const int Rows = 5;

    readonly List<KilledItem> showBonuses = [], _itemPool = [];

    public required Template itemTemplate;
    public required float rowHeight;
    public float bonusShowTime = 2;

    public int shownRows => showBonuses.Count;

    /// <summary>The shapes of causes that are no weapons.</summary>
    public string grenade_sprite = "", landmine_sprite = "", default_sprite = "";

    protected override void OnCreate()
    {
        for (var row = 0; row < Rows; row++)
        {
            var item = itemTemplate.Spawn(parent: Object).Part<KilledItem>();
            item.Object.ActiveSelf = false;
            _itemPool.Add(item);
        }
    }

    /// <param name="weaponType">A weapon's number, or a cause below 0.</param>
    public void Add(string killer, string victim, short weaponType, Color killerColor, Color victimColor)
    {
        if (_itemPool is not [var row, ..]) return;
        _itemPool.RemoveAt(0);
        (row.label.Text, row.label.Color) = (killer, Readable(killerColor));
        (row.label1.Text, row.label1.Color) = (victim, Readable(victimColor));
        row.icon.Name = ShapeOf(weaponType);
        row.beginShowTime = Time.Now;
        row.Object.ActiveSelf = true;
        showBonuses.Add(row);
        Arrange();
    }

    /// <summary>A team's colour is too dark for small letters.</summary>
    static Color Readable(Color color) => Color.Lerp(color, Color.White, 0.3f);

    string? ShapeOf(short weaponType) => weaponType switch
    {
        >= 0 => Zolt.IS?.weaponParams.ElementAtOrDefault(weaponType)?.hudicon?.name,
        (short)WeaponType.Grenade => grenade_sprite,
        (short)WeaponType.LandMine => landmine_sprite,
        _ => default_sprite,
    };

    protected override void OnUpdate()
    {
        if (showBonuses is not [var oldest, ..] || oldest.beginShowTime + bonusShowTime >= Time.Now) return;
        showBonuses.RemoveAt(0);
        oldest.Object.ActiveSelf = false;
        _itemPool.Add(oldest);
        Arrange();
    }

    /// <summary>The oldest line stands at the top.</summary>
    void Arrange()
    {
        for (var place = 0; place < showBonuses.Count; place++)
            showBonuses[place].Transform.LocalPosition = new Vector3(0, -place * rowHeight, 0);
    }
}
