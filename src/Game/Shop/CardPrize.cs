using System.Collections;
using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A prize that lies face down until it is turned over.</summary>
public class CardPrize : Component
{
    const float HalfTurn = 0.16f;

    Routine? turning;

    public required SceneObject back, face;

    /// <summary>Shown on a card that holds nothing, and on one that holds something.</summary>
    public required Sprite lockSprite, activeSprite;
    public required Sprite ramkaSprite;
    public required EntryPicture iconPrize;
    public required Label namePrize, infoPrize, countPrize;
    public InventarType itemType = InventarType.none;

    /// <summary>The card's frame takes the colour of the prize's rarity.</summary>
    public bool colorize = true;

    public bool active => itemType != InventarType.none;

    public FastInventar fi
    {
        set
        {
            if (Zolt.IS is not { } catalogue) return;
            itemType = value.Type;
            var entry = value.ForAll;
            namePrize.Text = catalogue.NameOf(entry);
            infoPrize.Text = For(catalogue, entry, value.Weapon) is { Length: > 0 } owner ? Localize.Format("ui_upgradefor", owner) : "";
            iconPrize.Show(entry, 3);
            if (!colorize) return;
            var color = catalogue.getRareColor(catalogue.RarityOf(entry));
            foreach (var sprite in (Sprite[])[lockSprite, activeSprite, ramkaSprite]) sprite.Color = color;
        }
    }

    /// <summary>The count that is written after the prize; for a weapon that is lent, its seconds.</summary>
    public int cnt
    {
        set => countPrize.Text = itemType switch
        {
            InventarType.skin or InventarType.items => $"x{value}",
            InventarType.money => $"{value}",
            InventarType.weapons when value >= DataUtils.SecondsOfDay => string.Format(Localize.is_days_left, value / DataUtils.SecondsOfDay),
            _ => "",
        };
    }

    /// <summary>The weapon or the character that a skin is made for.</summary>
    static string? For(InventoryScript catalogue, FastInventar entry, int only) => entry.Type switch
    {
        InventarType.weaponSkin when only >= 0 => Localize.weaponNames.ElementAtOrDefault(only),
        InventarType.weaponSkin => catalogue.weaponSkins.ElementAtOrDefault(entry.Num)?.weaponParams is { } weapon ? Localize.weaponNames[weapon.id] : null,
        InventarType.skin => Zolt.GPS?.GetCharWithSkin(entry.Num)?.localizedName,
        _ => null,
    };

    /// <summary>Turns the card face down again.</summary>
    public void Reset()
    {
        turning?.Stop();
        turning = null;
        Turn(back, 1);
        Turn(face, 0);
    }

    public void OnClick() => RotateFace();

    public void RotateFace()
    {
        if (lockSprite.Object.Active || face.ActiveSelf || turning is { Done: false }) return;
        turning = Run(Turning());
    }

    IEnumerator Turning()
    {
        for (var time = 0f; time < HalfTurn; time += Time.Delta)
        {
            Turn(back, 1 - time / HalfTurn);
            yield return null;
        }
        Turn(back, 0);
        for (var time = 0f; time < HalfTurn; time += Time.Delta)
        {
            Turn(face, MathF.Max(0.01f, time / HalfTurn));
            yield return null;
        }
        Turn(face, 1);
    }

    /// <summary>A side seen at an angle is narrow; one seen from behind is not there.</summary>
    void Turn(SceneObject side, float width)
    {
        if (side == face) activeSprite.Alpha = width * width;        // its glow would be a slab above and below the narrow card
        side.ActiveSelf = width > 0;
        side.Transform.LocalScale = new Vector3(MathF.Max(width, 0.01f), 1, 1);
    }
}
