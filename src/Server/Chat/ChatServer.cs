using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>The lobby's chat: everybody who plays on the game server may talk, in the room of his language and in that of his clan.</summary>
sealed class ChatServer(PlayerStore store, ChatRooms rooms)
{
    const int MostLines = 100;

    static readonly TimeSpan longestWait = TimeSpan.FromSeconds(30);

    readonly ConcurrentDictionary<string, ChatMember> members = [];

    public void Serve(IEndpointRouteBuilder web, CancellationToken stopping) => web.MapPost("/chat", async context =>
    {
        if (await Read(context.Request) is not { } request)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        using var ends = CancellationTokenSource.CreateLinkedTokenSource(stopping, context.RequestAborted);
        var answer = (await Answer(request, context.Request.Headers[ServerScript.RequestKey].ToString(), ends.Token)).ToJsonString();
        context.Response.ContentType = "application/json; charset=utf-8";
        await context.Response.WriteAsync(answer, CancellationToken.None);
    });

    static async Task<ChatRequest?> Read(HttpRequest request)
    {
        try { return await JsonSerializer.DeserializeAsync<ChatRequest>(request.Body, JsonSerializerOptions.Web); }
        catch (JsonException) { return null; }
    }

    /// <param name="key">Tells a line that is sent again from a new one.</param>
    async Task<JsonObject> Answer(ChatRequest request, string key, CancellationToken ends)
    {
        if (request.Method == Server2.SignInMethod) return Admit(request);
        if (!members.TryGetValue(request.Token ?? "", out var member)) return new() { ["status"] = Server2.SignInAgain };
        if (LanguageOf(request["ChatID"]) is >= 0 and var language) member.Language = language;
        if (request.Method == Server2.SendMethod)
        {
            await member.Turn.WaitAsync(ends);
            try { Say(member, request, key); }
            finally { member.Turn.Release(); }
            return await Lines(member, member.Language, member.Heard, MostLines, TimeSpan.Zero, ends);
        }
        if (request.Method != Server2.PollMethod || !request.Has("ChatID")) return Content([], member.Heard);          // a closed chat asks for no room
        member.Heard = TryConvert.ToInt32(request["LastID"]);
        var most = Math.Clamp(TryConvert.ToInt32(request["Count"]), 1, MostLines);
        var patience = TimeSpan.FromSeconds(Math.Clamp(TryConvert.ToInt32(request["ttl"]), 0, longestWait.TotalSeconds));
        var waits = member.BeginToWait(ends);
        return await Lines(member, member.Language, member.Heard, most, patience, waits.Token);
    }

    /// <summary>The room of a language, or -1.</summary>
    static int LanguageOf(string room) => TryConvert.ToInt32(room, -1) is >= 0 and < ChatRooms.Languages and var language ? language : -1;

    /// <summary>The player is read anew for each line: he may have another name and another clan by now.</summary>
    void Say(ChatMember member, ChatRequest request, string key)
    {
        using var ledger = store.Begin();
        if (ledger.WithUid(member.Uid) is not { } player) return;
        var room = request["ChatID"] == $"{ChatNew.OwnClan}" ? ClanRoom(ledger, member) : LanguageOf(request["ChatID"]);
        if (room >= 0 && rooms.Say(ledger, player, room, request["Message"], key)) ledger.Commit();
    }

    static int ClanRoom(Ledger ledger, ChatMember member) => ledger.ClanIdOf(member.Uid) is > 0 and var clan ? ChatRooms.OfClan(clan) : -1;

    /// <summary>The game server's token proves who it is.</summary>
    JsonObject Admit(ChatRequest request)
    {
        using var ledger = store.Begin();
        if (ledger.WithToken(request["token"]) is not { } player) return new() { ["status"] = Server2.SignInAgain };
        foreach (var (old, member) in members)
            if (member.Uid == player.Uid) members.TryRemove(old, out _);
        var token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        members[token] = new ChatMember(player.Uid) { Language = LanguageOf(request["l"]) };
        return new() { ["status"] = Server2.Welcome, ["content"] = token };
    }

    /// <summary>The new lines of the language's room and of the player's clan.</summary>
    async Task<JsonObject> Lines(ChatMember member, int language, int after, int most, TimeSpan patience, CancellationToken ends)
    {
        var (lines, last) = await rooms.Since(after, ledger => [language, ClanRoom(ledger, member)], most, patience, member.Turn, ends);
        return Content(lines, last);
    }

    static JsonObject Content(ChatLine[] lines, int last) => new()
    {
        ["status"] = Server2.Welcome,
        ["content"] = new JsonObject { ["Message"] = JsonSerializer.SerializeToNode(lines), ["LastID"] = last },
    };
}
