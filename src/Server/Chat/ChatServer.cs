using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>The lobby's chat: who plays on the game server may talk, in the room of his language.</summary>
sealed class ChatServer(PlayerStore store, TimeProvider clock)
{
    const int SignIn = 5, Send = 6000, Wait = 6002;
    const int LongestLine = 300, MostLines = 100;
    const string Welcome = "200", SignInAgain = "401";

    static readonly TimeSpan longestWait = TimeSpan.FromSeconds(30);

    readonly ChatRooms rooms = new();
    readonly ConcurrentDictionary<string, ChatMember> members = [];

    public void Serve(IEndpointRouteBuilder web, CancellationToken stopping) => web.MapPost("/chat", async context =>
    {
        if (await Read(context.Request) is not { } request)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        using var ends = CancellationTokenSource.CreateLinkedTokenSource(stopping, context.RequestAborted);
        var answer = (await Answer(request, ends.Token)).ToJsonString();
        context.Response.ContentType = "application/json; charset=utf-8";
        await context.Response.WriteAsync(answer, CancellationToken.None);
    });

    static async Task<ChatRequest?> Read(HttpRequest request)
    {
        try { return await JsonSerializer.DeserializeAsync<ChatRequest>(request.Body, JsonSerializerOptions.Web); }
        catch (JsonException) { return null; }
    }

    async Task<JsonObject> Answer(ChatRequest request, CancellationToken ends)
    {
        if (request.Method == SignIn) return Admit(request);
        if (!members.TryGetValue(request.Token ?? "", out var member)) return new() { ["status"] = SignInAgain };
        var room = TryConvert.ToInt32(request["ChatID"], -1);
        if (room is < 0 or >= ChatRooms.Languages) return Content([], member.Seen);      // a closed chat asks for none; clans have none yet
        if (request.Method == Send)
        {
            var text = Shorten(request["Message"].Trim());
            if (text != "" && member.MaySpeak(clock.GetUtcNow()) && PlayerOf(member) is { } player) rooms.Say(player, room, text, clock.GetUtcNow().UtcDateTime);
            return await Lines(member, room, member.Seen, MostLines, TimeSpan.Zero, ends);
        }
        if (request.Method != Wait) return Content([], member.Seen);
        var heard = TryConvert.ToInt32(request["LastID"]);
        var most = Math.Clamp(TryConvert.ToInt32(request["Count"]), 1, MostLines);
        var patience = TimeSpan.FromSeconds(Math.Clamp(TryConvert.ToInt32(request["ttl"]), 0, longestWait.TotalSeconds));
        return await Lines(member, room, heard, most, patience, ends);
    }

    /// <summary>Some signs take two places and are not cut apart.</summary>
    static string Shorten(string text)
    {
        if (text.Length <= LongestLine) return text;
        return text[..(char.IsHighSurrogate(text[LongestLine - 1]) ? LongestLine - 1 : LongestLine)];
    }

    /// <summary>Read anew for each line: he may have another name by now.</summary>
    Player? PlayerOf(ChatMember member)
    {
        using var ledger = store.Begin();
        return ledger.WithUid(member.Uid);
    }

    /// <summary>The game server's token proves who it is.</summary>
    JsonObject Admit(ChatRequest request)
    {
        using var ledger = store.Begin();
        if (ledger.WithToken(request["token"]) is not { } player) return new() { ["status"] = SignInAgain };
        var now = new ChatMember(player.Uid);
        foreach (var (old, member) in members)
        {
            if (member.Uid != player.Uid) continue;
            now.Spoken = member.Spoken;
            members.TryRemove(old, out _);
        }
        var token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        members[token] = now;
        return new() { ["status"] = Welcome, ["content"] = token };
    }

    async Task<JsonObject> Lines(ChatMember member, int room, int after, int most, TimeSpan patience, CancellationToken ends)
    {
        var (lines, last) = await rooms.Since(after, room, most, patience, ends);
        member.Seen = last;
        return Content(lines, last);
    }

    static JsonObject Content(ChatLine[] lines, int last) => new()
    {
        ["status"] = Welcome,
        ["content"] = new JsonObject { ["Message"] = JsonSerializer.SerializeToNode(lines), ["LastID"] = last },
    };
}
