using System.Text.Json.Nodes;

namespace Vantor.Game;

// Cases and boxes: the server draws what is in them.
partial class GameParamsScript
{
    /// <summary>The price in money of opening a case that the player holds.</summary>
    public int PriceToOpen(CaseDescObj opened) => (int)unboxPrice.ElementAtOrDefault((int)opened.caseType - 1);

    /// <summary>The player holds the case, or has the keys for it.</summary>
    public bool CanOpen(CaseDescObj opened) => inventarItems[opened.id] > 0
        ? playerMoney >= PriceToOpen(opened)
        : opened.needKeyCount > 0 && keyCount >= opened.needKeyCount;

    /// <summary>Opens one: when the server has answered, the payment is taken and the prizes are the player's.</summary>
    /// <param name="done">Hears what was won; of nothing if the server opened nothing.</param>
    public void OpenCase(CaseDescObj opened, Action<FastInventarCnt[]> done)
    {
        var isHeld = inventarItems[opened.id] > 0;
        Send(ServerRequestCode.OpenCase, new() { ["box_id"] = $"{opened.id}" }, answer =>
        {
            var prizes = ReadPrizes(answer);
            if (prizes.Length > 0)
            {
                Pay(opened, isHeld);
                foreach (var prize in prizes) Take(prize);
                Announce(Messages.CharacterChanged, Messages.ItemsChanged, Messages.WeaponsChanged);
            }
            done(prizes);
        });
    }

    void Pay(CaseDescObj opened, bool isHeld)
    {
        if (isHeld)
        {
            inventarItems[opened.id]--;
            SetMoney(playerMoney - PriceToOpen(opened));
        }
        else if (getKeyItemId() is >= 0 and var key) inventarItems[key] -= opened.needKeyCount;
    }

    void Take(FastInventarCnt prize)
    {
        if (Zolt.IS is not { } catalogue) return;
        if (prize.fi is { Type: InventarType.weaponSkin, Weapon: >= 0 and var only })
        {
            if (prize.fi.ForAll.Num < weaponsSkin.Length) weaponsSkin[prize.fi.ForAll.Num, only] = true;
            return;
        }
        var isWeapon = prize.fi.Type == InventarType.weapons;
        if (!isWeapon) catalogue.GiveItem(prize.fi, prize.cnt);
        else if (!HasForGood(prize.fi)) catalogue.GiveItem(prize.fi, prize.cnt >= DataUtils.SecondsOfDay ? prize.cnt / DataUtils.SecondsOfDay : InventoryScript.ForGoodDays);
    }

    /// <summary>
    /// Codes and counts, separated by ";". A count with a "+" is a rental's days; it becomes seconds. What the server gives besides, such as
    /// a box for a prize that he had already, comes last.
    /// </summary>
    static FastInventarCnt[] ReadPrizes(string answer)
    {
        if (Json.Parse(answer) is not JsonObject reply) return [];
        var prizes = (Json.Text(reply["arr"]) ?? "").Split(';').Chunk(2).Where(pair => pair.Length == 2).Select(pair => new FastInventarCnt
        {
            fi = ReadPrize(pair[0]),
            cnt = pair[1].StartsWith('+') ? TryConvert.ToInt32(pair[1][1..]) * DataUtils.SecondsOfDay : TryConvert.ToInt32(pair[1]),
        });
        return Json.Text(reply["box"]) is { Length: > 0 } box ? [.. prizes, new() { fi = FastInventar.Parse(box), cnt = 1 }] : [.. prizes];
    }

    /// <summary>Reads a code; that of a skin or module may name a weapon, such as "q10:8".</summary>
    static FastInventar ReadPrize(string code) => code.Split(':') is [var part, var weapon]
        ? FastInventar.Parse(part).For(TryConvert.ToInt32(weapon))
        : FastInventar.Parse(code);
}
