using Vantor.Game;

namespace Vantor.Server;

/// <summary>One request of a signed-in player: what he asks, and all that the answer may read and change.</summary>
sealed record Visit(Player Player, SignedForm Form, Ledger Ledger, Catalogue Catalogue, long Now, string Secret)
{
    public const string Done = "1", Refused = "0";

    public required ChatRooms Chat { get; init; }

    /// <summary>The server's day, counted from 1970.</summary>
    public long Today => Now / DataUtils.SecondsOfDay;

    /// <summary>The number in this field, if it is one of a list so long.</summary>
    public bool TryNumber(string key, int length, out int number) => (number = Form.Int(key)) >= 0 && number < length;

    /// <summary>Whether his level allows it, or he has unlocked it.</summary>
    public bool Allows(string code, int needLevel) => Player.Level + 1 >= needLevel || Player.Unlocked.Contains(code);

    /// <summary>
    /// The answer to a purchase. The client takes over money and holdings whatever the status says, so a refusal carries them
    /// as they are.
    /// </summary>
    public string Receipt(bool done, string holdings = "", long vipEnd = 0)
    {
        string[] signed = [$"{Player.Money}", $"{vipEnd}", holdings];
        var signature = AuxFunc.GetMD5($"{Player.Id}{string.Concat(signed)}{Now}{Secret}");
        return string.Join('^', [done ? "0" : "1", "", .. signed, signature, $"{Now}"]);
    }
}
