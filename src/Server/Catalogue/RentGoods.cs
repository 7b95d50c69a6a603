namespace Vantor.Server;

/// <summary>A special item: rented for a day, for a week or without an end. A price of 0 is no offer.</summary>
public sealed record RentGoods(int Day, int Week, int Unlimited, int NeedLevel = 0);
