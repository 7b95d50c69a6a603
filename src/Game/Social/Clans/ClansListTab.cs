using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A list of clans, the best first. A click on one opens its page.</summary>
public class ClansListTab : Component
{
    const int Portion = 100, NoType = -1;

    int _clanType = NoType, visibleLimit = Portion;
    bool _accept;
    int asked;                           // counts the questions: only the last one's answer is shown
    ClanInfo[] items = [];

    public required RowList list;
    public required Template itemPrefab;
    public required SceneObject loadingGO;

    protected override void OnStart() => list.View.VerticalBar?.Changed.Add(this, nameof(onScroll));

    protected override void OnEnable() => LoadItems();

    /// <summary>What the next question asks for. False if the last one asked for the same.</summary>
    /// <param name="accept">Only clans that can take somebody in.</param>
    public bool Filter(int type, bool accept)
    {
        var isNew = (type, accept) != (_clanType, _accept);
        (_clanType, _accept) = (type, accept);
        return isNew;
    }

    public void LoadItems()
    {
        var fields = new Dictionary<string, string>();
        if (_clanType != NoType) fields["type"] = $"{_clanType}";
        if (_accept) fields["accept"] = "1";
        Ask(fields);
    }

    public void Find(string text) => Ask(new() { ["find"] = text });

    void Ask(Dictionary<string, string> fields)
    {
        var question = ++asked;
        list.Await();
        loadingGO.ActiveSelf = true;
        Zolt.GPS?.RequestJSON((int)ServerRequestCode.ClanLoadItems, fields, answer =>
        {
            if (!this.IsAlive || question != asked) return;
            loadingGO.ActiveSelf = false;
            onLoaded(answer);
        });
    }

    void onLoaded(JsonNode? answer)
    {
        items = Clans.parse(answer?["items"]);
        list.Clear();
        Draw(0);
        list.View.ResetPosition();
    }

    /// <summary>Adds the rows from that one on; a long list grows when one comes to its end.</summary>
    void Draw(int first)
    {
        for (var number = first; number < Math.Min(visibleLimit, items.Length); number++)
        {
            var row = itemPrefab.Spawn(parent: list.Rows);
            row.Part<ClanItem>().Show(items[number], number + 1);
            row.Get<Button>()?.Clicked.Replace(new Callback(this, nameof(onItemClick)));
        }
        list.Arrange();
    }

    void onScroll()
    {
        const float end = 1;
        if (list.View.VerticalBar is not { Value: end } || visibleLimit >= items.Length) return;
        var shown = visibleLimit;
        visibleLimit += Portion;
        Draw(shown);
    }

    void onItemClick()
    {
        if (Button.Current?.Object.Get<ClanItem>()?.info is not { } clan) return;
        if (clan.id == Zolt.GPS?.clanId) TeskMenu.OpenTab(MyClanMenu.PageName);
        else TeskMenu.OpenTab<ClanMenu>(ClanMenu.PageName)?.Show(clan);
    }
}
