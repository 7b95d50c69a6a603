using System.Net;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Server;

/// <summary>Answers the game's requests. Whoever asks is known by his session token, never by a field.</summary>
sealed class GameServer(PlayerStore store, ChatRooms chat, ServerOptions options, int assetRevision)
{
    const string SignInAgain = "error:login", OutOfDate = "error:v";
    const int OldestBuild = 131;

    /// <summary>New accounts that one address may make at once, and the seconds until one more: whoever made them without end would fill the disk.</summary>
    const int AccountsAtOnce = 200;
    const double BetweenAccounts = 0.25;

    readonly string secret = AuxFunc.GetMD5(options.Settings.PassPhrase);
    readonly Matchmaking matchmaking = new(options.Clock);
    readonly Allowances<IPAddress> newAccounts = new();          // has no lock: only transactions ask it, and they take turns
    readonly Entrance entrance = new(options);

    /// <summary>
    /// The queues of the players; seldom do two share one. Whoever asks for hundreds of things at once waits for himself, and not everybody
    /// for him.
    /// </summary>
    readonly SemaphoreSlim[] turns = [.. Enumerable.Range(0, 1024).Select(static _ => new SemaphoreSlim(1))];

    public void Serve(IEndpointRouteBuilder web) => web.MapMethods("/mainScript.php", ["GET", "POST"], async context =>
    {
        var form = await SignedForm.Read(context.Request, secret);
        var key = context.Request.Headers[ServerScript.RequestKey].ToString();
        var answer = form is null ? Text(SignInAgain) : await AnswerInTurn(form, key, context);
        context.Response.ContentType = "text/plain; charset=utf-8";
        context.Response.ContentLength = answer.Length;
        await context.Response.Body.WriteAsync(answer);
    });

    async Task<byte[]> AnswerInTurn(SignedForm form, string key, HttpContext context)
    {
        var asker = form[form.Code == (int)ServerRequestCode.Login ? "uid" : "token"];
        var turn = turns[(uint)asker.GetHashCode() % turns.Length];
        await turn.WaitAsync(context.RequestAborted);
        try { return Answer(form, key, context.Connection.RemoteIpAddress ?? IPAddress.None); }
        finally { turn.Release(); }
    }

    /// <param name="key">Tells a request that is sent again from a new one.</param>
    /// <param name="from">Where it comes from.</param>
    byte[] Answer(SignedForm form, string key, IPAddress from)
    {
        if (form.Code == (int)ServerRequestCode.KeepAlive) return Text(Visit.Done);
        using var ledger = store.Begin();
        if (form.Code == (int)ServerRequestCode.Login) return LogIn(form, ledger, from);
        if (ledger.WithToken(form["token"]) is not { } player) return Text(SignInAgain);
        if (form.Code == (int)ServerRequestCode.MatchMake) return Text(matchmaking.Answer(form));
        if (player.AnswerTo(key) is { } given) return Text(given);
        player.IsNew = false;
        var answer = Requests.Answer(new Visit(player, form, ledger, options.Catalogue, Now, secret) { Chat = chat }, options.Settings.CheckAddend);
        if (ledger.HasChanged) player.Remember(key, answer);
        ledger.Commit();
        return Text(answer);
    }

    static byte[] Text(string answer) => Encoding.UTF8.GetBytes(answer);

    byte[] LogIn(SignedForm form, Ledger ledger, IPAddress from)
    {
        if (form.Int("b") < OldestBuild) return Text(OutOfDate);
        if (!Account.IsUid(form["uid"]) || form["secret"] == "") return Text(SignInAgain);
        var player = ledger.WithUid(form["uid"]);
        if (entrance.SecretOf(form, player, ledger) is not { } lockedBy) return Text(SignInAgain);
        player ??= NewPlayer(form["uid"], lockedBy, ledger, from);
        player.Arrive(Now);
        var token = ledger.BeginSession(player);
        var clan = ledger.ClanOf(player.Id);
        ledger.Commit();
        return new LoginReply(player, options.Catalogue, Now) { Token = token, AssetRevision = assetRevision, IsShared = options.Alone, Clan = clan }.Sign(secret);
    }

    Player NewPlayer(string uid, string lockedBy, Ledger ledger, IPAddress from)
    {
        var now = options.Clock.GetElapsedTime(0).TotalSeconds;
        if (!newAccounts.Allows(from, now, BetweenAccounts, early: (AccountsAtOnce - 1) * BetweenAccounts))
            throw new BadHttpRequestException("Too many new accounts.", StatusCodes.Status429TooManyRequests);
        var player = ledger.Add(uid, lockedBy, Now);
        foreach (var gift in options.Catalogue.FirstBelongings) player.Give(gift, Now);
        player.QuickSlots = Armoury.WriteSlots(options.Catalogue.FirstSlots);
        return player;
    }

    long Now => options.Clock.GetUtcNow().ToUnixTimeSeconds();
}
