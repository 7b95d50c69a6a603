namespace Vantor.Server;

/// <summary>Decides who may enter which account.</summary>
sealed class Entrance(ServerOptions options)
{
    readonly NetworkProofs networks = new(options.Settings.Networks);
    int hasWarned;

    /// <summary>The secret of the account that somebody may enter, or make; none if he may not.</summary>
    public string? SecretOf(SignedForm form, Player? player, Ledger ledger)
    {
        var (uid, secret) = (form["uid"], form["secret"]);
        var isNumber = NetworkProofs.IsNumber(uid);
        if (isNumber && networks.AreKnown) return SecretOfNetwork(form, player, ledger);
        if (player is not null) return ledger.IsSecretOf(player, secret) ? secret : null;
        if (!isNumber || !options.Alone) return secret;
        Warn();
        return null;
    }

    /// <summary>
    /// The network's signature opens an account also to whom another secret has shut it out, be it a thief's or that of an earlier visit; but
    /// not to whoever has the same number in another network.
    /// </summary>
    string? SecretOfNetwork(SignedForm form, Player? player, Ledger ledger)
    {
        if (networks.Opened(form) is not { } secret) return null;
        if (player is null || ledger.IsSecretOf(player, secret)) return secret;
        if (networks.SecretsOf(player.Uid).Any(other => ledger.IsSecretOf(player, other))) return null;
        ledger.Bind(player, secret);
        return secret;
    }

    /// <summary>Tells it once: whoever tries again and again must not fill the log.</summary>
    void Warn()
    {
        if (Interlocked.Exchange(ref hasWarned, 1) == 0)
            options.Log("A new player from a social network was sent away: anybody could be him. The setting \"networks\" takes the game's own \"key\" there, and for VK its number, \"app\".");
    }
}
