using Vantor.Game;

namespace Vantor.Server;

/// <summary>A player and all he has. Times are Unix seconds.</summary>
sealed class Player
{
    /// <summary>The time at which what is owned for good ends.</summary>
    public const long ForGood = Expiry.ForGood;

    const int MostAnswers = 4, LongestKey = 64;

    /// <summary>No purchase has a longer answer. Lists have; but they can be asked for again, and would fill the disk.</summary>
    const int LongestAnswer = 4096;

    public int Id { get; init; }
    public string Uid { get; init; } = "";
    public string Name { get; set; } = "";

    /// <summary>True until he asks for anything: the answer to his first login may have been lost.</summary>
    public bool IsNew { get; set; }

    public int Rating { get; set; }
    public int Money { get; set; }
    public int Experience { get; set; }
    public int Frags { get; set; }
    public int Kills { get; set; }
    public int Deaths { get; set; }
    public int Battles { get; set; }
    public int Wins { get; set; }
    public int Level { get; set; }
    public int HighestRating { get; set; }
    public int RewardedRating { get; set; }

    /// <summary>The season in which he last fought, and what he gained in it.</summary>
    public int Season { get; set; }
    public int SeasonExperience { get; set; }

    /// <summary>Whole minutes in battles.</summary>
    public int PlayTime { get; set; }

    public long Registered { get; init; }
    public long VipEnd { get; set; }

    /// <summary>Counts by number; what he has none of is missing.</summary>
    public Dictionary<int, int> Items { get; init; } = [];
    public Dictionary<int, int> Skins { get; init; } = [];
    public Dictionary<int, int> Clothes { get; init; } = [];

    /// <summary>By number, the time until which he has each.</summary>
    public Dictionary<int, long> Weapons { get; init; } = [];
    public Dictionary<int, long> SpecialItems { get; init; } = [];

    public Dictionary<int, int> WeaponLevels { get; init; } = [];

    /// <summary>The skins and modules he owns, as "5" for every weapon or "5:12" for weapon 12.</summary>
    public HashSet<string> WeaponParts { get; init; } = [];

    /// <summary>The parts on a weapon, slot by slot.</summary>
    public Dictionary<int, int[]> WeaponSetups { get; init; } = [];

    public int Character { get; set; }
    public Dictionary<int, Look> Looks { get; init; } = [];

    /// <summary>Codes such as "w12" of what he may buy below its level.</summary>
    public HashSet<string> Unlocked { get; init; } = [];

    public string QuickSlots { get; set; } = "";

    /// <summary>Days on which he came, and the last of them.</summary>
    public int BonusDay { get; set; }
    public long BonusDate { get; set; }
    public int BonusCollected { get; set; }

    /// <summary>When the player's battle began; none once he has reported its end.</summary>
    public long? BattleSince { get; set; }

    /// <summary>The game type of the battle begun last.</summary>
    public int BattleType { get; set; }

    /// <summary>The room of that battle.</summary>
    public string Room { get; set; } = "";

    /// <summary>When his rating last rose.</summary>
    public long RatedAt { get; set; }

    /// <summary>The time up to which battles have been paid: none of it counts twice.</summary>
    public long PaidUntil { get; set; }

    /// <summary>What the last battle paid, until he has doubled it.</summary>
    public int MoneyToDouble { get; set; }

    /// <summary>The best score of each mission that he has won.</summary>
    public Dictionary<int, int> Missions { get; init; } = [];

    /// <summary>The mission that the player's last battle won and that was not paid yet, or 0.</summary>
    public int MissionWon { get; set; }

    public Dictionary<int, TaskState> Tasks { get; init; } = [];

    /// <summary>How many daily tasks he has begun to cash on that day.</summary>
    public int DailyTasks { get; set; }
    public long DailyTaskDate { get; set; }

    /// <summary>The kind of friendship with each other player, by his id; see <see cref="FriendRecord.friendType"/>.</summary>
    public Dictionary<int, int> Friends { get; init; } = [];

    /// <summary>The number of his next free gift, and the day of the last.</summary>
    public int FreeGifts { get; set; }
    public long FreeGiftDate { get; set; }

    public long LastVideo { get; set; }

    /// <summary>What the player has done for the game among his friends, one bit for each mission.</summary>
    public int SocialMissions { get; set; }
    public bool HasSocialBonus { get; set; }

    /// <summary>See <see cref="Game.ViralEvent.state"/>.</summary>
    public int ViralEvent { get; set; }

    /// <summary>The steps of the ladder of videos that he has taken today.</summary>
    public List<int> VideoSteps { get; init; } = [];
    public long VideoDate { get; set; }

    /// <summary>The last answers that came with a change, by the keys of their requests.</summary>
    public List<KeyValuePair<string, string>> Answers { get; init; } = [];

    public string? AnswerTo(string key) => Answers.Find(answer => answer.Key == key).Value;

    /// <summary>Keeps the answer to a request. A player whose line broke asks once more: he gets the same answer, and pays once.</summary>
    public void Remember(string key, string answer)
    {
        if (key.Length is 0 or > LongestKey || answer.Length > LongestAnswer) return;
        if (Answers.Count == MostAnswers) Answers.RemoveAt(0);
        Answers.Add(new(key, answer));
    }

    public bool IsVip(long now) => VipEnd == ForGood || VipEnd > now;
    public bool HasWeapon(int weapon, long now) => Weapons.GetValueOrDefault(weapon) is var end && (end == ForGood || end > now);
    public bool HasPart(int weapon, int part) => WeaponParts.Contains($"{part}") || WeaponParts.Contains($"{part}:{weapon}");

    /// <summary>The player has the entry for good: no case gives it to him again.</summary>
    public bool HasForGood(FastInventar entry) => entry.Type switch
    {
        InventarType.weapons => Weapons.GetValueOrDefault(entry.Num) == ForGood,
        InventarType.weaponSkin => WeaponParts.Contains($"{entry.Num}"),
        InventarType.skin => Skins.ContainsKey(entry.Num),
        InventarType.dress => Clothes.ContainsKey(entry.Num),
        _ => false,
    };

    public Look LookOf(int character) => Looks.TryGetValue(character, out var look) ? look : Looks[character] = new Look();

    /// <summary>The calendar goes on by one with each day on which he comes.</summary>
    public void Arrive(long now)
    {
        if (BonusDate == now / DataUtils.SecondsOfDay) return;
        BonusDate = now / DataUtils.SecondsOfDay;
        BonusDay++;
        BonusCollected = 0;
    }

    /// <summary>Takes the price if he can pay it.</summary>
    public bool Pay(long price)
    {
        if (price <= 0 || price > Money) return false;
        Money -= (int)price;
        return true;
    }

    public void Earn(long money) => Money = (int)Math.Clamp(Money + money, 0, int.MaxValue);

    public bool TakeItems(int item, int count)
    {
        var held = Items.GetValueOrDefault(item);
        if (count < 1 || held < count) return false;
        if (held == count) Items.Remove(item);
        else Items[item] = held - count;
        return true;
    }

    /// <summary>Gives what a reward consists of. Weapons are for good, special items for so many days.</summary>
    public void Give(FastInventarCnt gift, long now)
    {
        var number = gift.fi.Num;
        switch (gift.fi.Type)
        {
            case InventarType.items: Add(Items, number, gift.cnt); break;
            case InventarType.skin: Add(Skins, number, gift.cnt); break;
            case InventarType.dress: Add(Clothes, number, gift.cnt); break;
            case InventarType.money: Earn(gift.cnt); break;
            case InventarType.weapons: Weapons[number] = ForGood; break;
            case InventarType.weaponSkin: WeaponParts.Add($"{number}"); break;
            case InventarType.spec: SpecialItems[number] = Extend(SpecialItems.GetValueOrDefault(number), gift.cnt, now); break;
        }
    }

    /// <summary>Lends him a weapon for so many days more.</summary>
    public void Rent(int weapon, int days, long now) => Weapons[weapon] = Extend(Weapons.GetValueOrDefault(weapon), days, now);

    static void Add(Dictionary<int, int> held, int number, int count) =>
        held[number] = (int)Math.Min((long)held.GetValueOrDefault(number) + count, int.MaxValue);

    /// <summary>Days on top of a time that still runs, or from now.</summary>
    public static long Extend(long end, int days, long now) => end == ForGood ? ForGood : Math.Max(end, now) + (long)days * DataUtils.SecondsOfDay;
}
