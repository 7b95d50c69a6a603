using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Everyone for himself: the three with the most victims win.</summary>
public class ShooterController : RoundGameType
{
    const int Winners = 3;

    public override bool CheckTeamMembership(PlayerScript avatar) => avatar.type == Pawn.Local;

    public override void BeginGame() => battle.EnterGame(FirstPlace());

    public override void Lead() => CloseBeforeEnd();

    protected override void Play()
    {
        if (Time.Real <= battle.gameEndTime) return;
        if (battle.ps is null)
        {
            battle.EndWatching();
            return;
        }
        battle.RefreshPlayersTable();
        var place = RatingPlace();
        var beatSomebody = battle.maxNumPlayers > 1;
        if (place == 0 && beatSomebody) battle.bonusCounters.firstPlace++;
        else if (place == 1) battle.bonusCounters.secondPlace++;
        else if (place == 2) battle.bonusCounters.thirdPlace++;
        EndGame(win: place < Winners && beatSomebody);
    }
}
