namespace Vantor.Server;

/// <summary>A war between two clans, in one room. The ratings are those before it.</summary>
readonly record struct War(int Id, string Room, int First, int Second, int FirstRating, int SecondRating, long Began, WarState State)
{
    public bool IsOver => State != WarState.Running;

    /// <summary>The clan by whose word alone it has won; 0 for none.</summary>
    public int Claimant => State == WarState.FirstClaims ? First : State == WarState.SecondClaims ? Second : 0;
}
