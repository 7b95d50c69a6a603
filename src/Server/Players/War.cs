namespace Vantor.Server;

/// <summary>A war between two clans, in one room. The ratings are those before it.</summary>
readonly record struct War(int Id, string Room, int First, int Second, int FirstRating, int SecondRating, long Began, WarState State)
{
    public bool IsOver => State != WarState.Running;
}
