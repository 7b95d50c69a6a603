namespace Vantor.Rooms;

/// <summary>
/// What a client says of itself as it connects. The relay has id and token checked; <c>Id</c> is the user id by which friends, seats and kicks are matched.
/// </summary>
public sealed record SignIn(string Id, string Uid, string Token, string V)
{
    public override string ToString() => $"user {Id}";       // the token stays out of every log
}
