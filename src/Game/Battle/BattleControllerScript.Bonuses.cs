using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// Deeds that bring experience.
partial class BattleControllerScript
{
    public BonusCounters bonusCounters { get; }

    /// <summary>How often each bonus of the profile's table was earned in this battle.</summary>
    public int[] bonusesInRound = [];

    /// <summary>The lines of the end screens.</summary>
    public readonly List<Texture?> sumBonusesTex = [];
    public readonly List<string> sumBonusesStr = [];
    public readonly List<int> sumBonusesExp = [];

    public void RecountBonuses(BonusVariableType deed, int lastValue, int newValue)
    {
        if (newValue == 0 || Zolt.GPS is not { } profile) return;
        for (var i = 0; i < bonusesInRound.Length; i++)
        {
            var bonus = profile.bonusParams[i];
            if (bonus.bonusVariable == deed && IsEarned(bonus, lastValue, newValue)) Gain(i, bonus, newValue);
        }
    }

    static bool IsEarned(BonusParams bonus, int lastValue, int newValue) =>
        bonus.trigger && bonus.needForGetBonus >= newValue - lastValue
        || lastValue < bonus.needForGetBonus && bonus.needForGetBonus <= newValue;

    void Gain(int number, BonusParams bonus, int value)
    {
        bonusesInRound[number]++;
        ps?.AddPoints(bonus.experience);
        hud?.bonus?.ShowBonus(number, value);
        // Tasks count kills by themselves.
        if (bonus.bonusVariable != BonusVariableType.kills) Zolt.OH?.Object.SendDown(Messages.BonusGained, number);
    }

    /// <summary>Lets what the local player has earned rise from where he earned it.</summary>
    public void ShowPoints(Vector3 place, int count)
    {
        if (ps?.damagePopup is not { } number) return;
        CachedObject.Instantiate(number, place + new Vector3(0, 2, 0), number.Prototype.Transform.LocalRotation)
            .Get<PointTextScript>()?.SetText($"+{count}", PlayerScript.Gained);
    }

    void SumRoundBonuses(EndGameType endGameType)
    {
        sumBonusesTex.Clear();
        sumBonusesStr.Clear();
        sumBonusesExp.Clear();
        if (ps is null || Zolt.GPS is not { } profile || Zolt.OH is not { tempMap: not { privateRoom: true } } application) return;
        if (endGameType == EndGameType.win && gameType == GameType.mission)
            AddLine(Zolt.RM.mission, Localize.mission_done, application.pointsFroMission);
        for (var i = 0; i < bonusesInRound.Length; i++)
        {
            if (bonusesInRound[i] == 0) continue;
            var name = Localize.bonusName.ElementAtOrDefault(i) ?? profile.bonusParams[i].name;
            if (bonusesInRound[i] > 1) name += $" x{bonusesInRound[i]}";
            AddLine(Zolt.RM.bonusTex.ElementAtOrDefault(i), name, bonusesInRound[i] * profile.bonusParams[i].experience);
        }
    }

    void AddLine(Texture? picture, string name, int experience)
    {
        sumBonusesTex.Add(picture);
        sumBonusesStr.Add($"{name}\n{(experience < 0 ? "" : "+")}{experience}");
        sumBonusesExp.Add(experience);
    }
}
