using Vantor.Game;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server;

/// <summary>
/// Who answers which request. Every code gets an answer of the shape that its sender reads: a missing one would leave a screen
/// waiting for ever.
/// </summary>
static class Requests
{
    public static string Answer(Visit visit, int checkAddend) => (ServerRequestCode)visit.Form.Code switch
    {
        BuyItem when visit.Form.Has("gold") => Gifts.GiveMoney(visit),
        BuyItem when visit.Form.Has("give") => Gifts.GiveItem(visit),
        BuyItem => Shop.BuyItem(visit),
        BuyWeapon => Shop.BuyWeapon(visit),
        BuySpecItem => Shop.RentSpecialItem(visit),
        BuyVIP => Shop.BuyVip(visit),
        BuySkin => Shop.BuySkin(visit),
        BuyClothes => Shop.BuyClothes(visit),
        BuyBrPass => Shop.BuyTicket(visit),

        SetChar => Wardrobe.SetCharacter(visit),
        SetSkin => Wardrobe.SetSkin(visit),
        SetClothes => Wardrobe.SetClothes(visit),
        CharUpgrade => Wardrobe.Train(visit),

        ServerRequestCode.WeaponUpgrade => Armoury.RaiseLevel(visit),
        BuyWeaponSkin => Armoury.BuyPart(visit),
        UseWeaponSkin => Armoury.SetParts(visit),
        SaveFastInventory => Armoury.SaveSlots(visit),
        ChangeSet => Armoury.ChooseSet(visit),
        UseItem => visit.Player.TakeItems(visit.Form.Int("numitem"), 1) ? Visit.Done : "cannotUseItem",

        SocialMission => Social.Note(visit),
        TakeBonus => Social.TakeBonus(visit),

        OpenCase => Cases.Open(visit),
        CollectDaily => Gifts.CollectDaily(visit),
        FreeGift => Gifts.GiveFree(visit),
        giveItem1002 => Gifts.ChooseItem(visit),
        GainRating => Gifts.RewardRating(visit),

        StartBattle => Battles.Begin(visit),
        SendEndLevel => Battles.End(visit, checkAddend),
        MissionEnd => Missions.End(visit),
        Score => Tasks.Finish(visit),
        ServerRequestCode.TaskDialogDaily3 => Tasks.Keep(visit),

        UpdateName => Account.Rename(visit),
        Unlock => Account.Unlock(visit),
        Statistics => People.Card(visit),
        Top10 => People.Best(visit),
        RatingConfig => People.RankLimits(visit),
        FriendList => People.Friends(visit),
        Profiles when visit.Form.Has("vid") => Social.Event(visit),
        Profiles => People.Names(visit),
        Friends => People.Befriend(visit),
        ClanLoadItems => ClanHall.List(visit),
        ClanCreate => ClanHall.Found(visit),
        ClanLoaded => ClanHall.Page(visit),
        ClanChangeMember => ClanHall.ChangeMember(visit),
        ClanUpdate => ClanHall.Edit(visit),
        ClanJoin => ClanHall.Join(visit),
        ClanLeave => ClanHall.Leave(visit),
        ClanWar when visit.Form.Has("c0") => ClanWars.End(visit),
        ClanWar => ClanHall.End(visit),
        ClanWarBegin => ClanWars.Begin(visit),
        ClanChatLoad => ClanHall.Lines(visit),
        ClanChat => ClanHall.Say(visit),
        ServerRequestCode.News => News.Latest(visit),

        _ => Visit.Refused,                      // only reports, of which nobody awaits an answer
    };
}
