namespace Vantor.Game;

public enum GameType
{
    none = 0,
    survival = 1,
    shooter = 2,
    teams = 4,
    mission = 5,
    captureTheFlag = 6,
    dominating = 7,
    bomb = 8,
    clanwar = 9,
    gungame = 10,
    battleRoyale = 11,
}
