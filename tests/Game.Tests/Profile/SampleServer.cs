using System.Net;
using Vantor.Engine;
using Vantor.Samples;

namespace Vantor.Game.Tests;

/// <summary>
/// The game's managers with a small catalogue, and a server that answers as the real one did once. It keeps what it was asked.
/// </summary>
sealed class SampleServer : IDisposable
{
    HttpListener listener = new();
    readonly Queue<byte[]> answers = [];
    readonly List<Dictionary<string, string>> asked = [];

    public GameParamsScript Profile { get; } = new();
    public InventoryScript Catalogue { get; } = Goods();
    public ServerScript Server { get; } = new();
    public LoadParamsScript Loader { get; } = new();

    /// <summary>What is broadcast, in order.</summary>
    public List<string> Told { get; } = [];

    /// <summary>The player's money, each time that the screens were told of it.</summary>
    public List<int> MoneyShown { get; } = [];

    /// <summary>Answers by what is asked; what it has no answer for gets the next of the queue.</summary>
    public Func<Dictionary<string, string>, string?> Reply { get; set; } = static _ => null;

    public IReadOnlyList<Dictionary<string, string>> Asked
    {
        get { lock (asked) return [.. asked]; }
    }

    public SampleServer()
    {
        Runtime.Start(headless: true);
        Assets.Register("MainMenu", () => new SceneObject("MainMenu"));          // the real one would act on the profile
        Settings.Current = new Settings { PassPhrase = Exchange.PassPhrase, CheckAddend = Exchange.CheckAddend };
        for (var port = Random.Shared.Next(20000, 50000); !listener.IsListening; port++)
        {
            try
            {
                listener.Prefixes.Add($"http://127.0.0.1:{port}/");
                listener.Start();
                Server.phpServer = $"http://127.0.0.1:{port}/";
            }
            catch (HttpListenerException)
            {
                listener = new HttpListener();           // the old one cannot be started again
            }
        }
        Task.Run(Serve);
        foreach (var manager in new Component[] { Profile, Catalogue, Server }) Scenes.Add(new SceneObject(manager.GetType().Name) { Parts = { manager } });
        Scenes.Add(new SceneObject("ear") { KeepAcrossLoads = true, Parts = { new Ear(Told, MoneyShown) } });
        Runtime.Frame(0.02f);
        Scenes.Add(new SceneObject("loader") { Parts = { Loader } });
    }

    static InventoryScript Goods()
    {
        SkinDescObj[] skins = [new(), new() { needCount = 2 }];
        WeaponParamsObj Weapon(int levels) => new() { UsingBullets = 1, clipSize = [10], DeltaShotArray = [0.2f], Damage = new float[levels], AccuracyAngle = 1 };
        List<WeaponParamsObj> weapons = [Weapon(3), Weapon(1), Weapon(1)];
        return new InventoryScript
        {
            itemDesc = [new(), new(), new() { needLevel = 5 }, new() { itemType = ShopItemType.keys }],
            specItemDesc = [new()], skins = [.. skins], dressItems = [new()], weaponParams = weapons, weaponSkins = [new(), new() { weaponParams = weapons[1], pricecoef = 0.5f }],
            chars = [new() { skins = skins, health = [100, 110] }],
        };
    }

    /// <summary>The next answers, by the names of their samples.</summary>
    public void Answer(params string[] samples) => AnswerText([.. samples.Select(name => Exchange.Of(name).Reply)]);

    public void AnswerText(params string[] texts)
    {
        lock (answers)
            foreach (var text in texts) answers.Enqueue(System.Text.Encoding.UTF8.GetBytes(text));
    }

    public void LogIn(string sample) => Loader.Object.Send("ParamsLoaded", Exchange.Of(sample).LoginReply);

    public void UntilAsked(int times) => ContentServer.Until(() => Asked.Count >= times && !Server.waitingForAnswer);

    async Task Serve()
    {
        while (listener.IsListening)
        {
            try
            {
                var visit = await listener.GetContextAsync();
                var form = await new StreamReader(visit.Request.InputStream).ReadToEndAsync();
                var fields = form.Split('&').Select(pair => pair.Split('=')).ToDictionary(pair => pair[0], pair => WebUtility.UrlDecode(pair[1]));
                lock (asked) asked.Add(fields);
                byte[] answer;
                lock (answers) answer = Reply(fields) is { } reply ? System.Text.Encoding.UTF8.GetBytes(reply) : answers.Count > 0 ? answers.Dequeue() : "0"u8.ToArray();
                await visit.Response.OutputStream.WriteAsync(answer);
                visit.Response.Close();
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
        }
    }

    public void Dispose()
    {
        listener.Close();
        Runtime.Stop();
    }

    sealed class Ear(List<string> told, List<int> money) : Component
    {
        void ItemsCubesUpdate() => told.Add("ItemsCubesUpdate");
        void WeaponsUpdate() => told.Add("WeaponsUpdate");
        void UpdateChar() => told.Add("UpdateChar");
        void UpdateName(string answer) => told.Add("UpdateName " + answer);
        void EventBuyVIPDone() => told.Add("EventBuyVIPDone");
        void NotifyUpdate() => told.Add("NotifyUpdate");
        void MoneyUpdate() => money.Add(Zolt.GPS?.playerMoney ?? 0);
    }
}
