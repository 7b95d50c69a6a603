namespace Vantor.Game;

/// <summary>What a character wears; -1 stands for nothing.</summary>
public struct PlayerCharConfig
{
    public int skin = -1;
    public int[] clothes;

    public PlayerCharConfig(int slots)
    {
        clothes = new int[slots];
        Array.Fill(clothes, -1);
    }
}
