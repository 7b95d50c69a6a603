using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"options_menu": picture and sound at the left, the game itself at the right.</summary>
static class OptionsScreen
{
    const int Width = 460, Inner = Width - 32, ControlWidth = 220, First = 190, Step = 52;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        SceneObject sounds = Kit.Slider("sounds", 0, 0, ControlWidth - 30), music = Kit.Slider("music", 0, 0, ControlWidth - 30);
        var mouse = Kit.Slider("mouse", 0, 0, ControlWidth - 30);
        SceneObject quality = Selector.Build("quality", 0, 0, ControlWidth), size = Selector.Build("resolution", 0, 0, ControlWidth);
        size.Add(new HitBox());              // also between the arrows the pointer is on them
        var language = Selector.Build("language", 0, 0, ControlWidth);
        var full = Kit.Check("fullscreen", "ui_option_fullscreen", 0, 0, Inner);
        var pickUp = Kit.Check("pick_up", "ui_option_pick_up", 0, 0, Inner);
        var chat = Kit.Check("hide_chat", "ui_option_hide_chat", 0, 0, Inner);
        var hand = Kit.Check("lefthanded", "ui_option_left_hand", 0, 0, Inner);
        var empty = Kit.Check("empty_screen", "opt_empty_screen", 0, 0, Inner);
        var menu = new OptionsMenu
        {
            sounds = sounds.Part<Slider>(), music = music.Part<Slider>(), mouse = mouse.Part<Slider>(),
            quality = quality.Part<LRButton>(), resolution = size.Part<LRButton>(), language = language.Part<LRButton>(),
            fullScreen = full.Part<Toggle>(), screen = empty.Part<Toggle>(), hideChat = chat.Part<Toggle>(), autoPickUp = pickUp.Part<Toggle>(), lefthanded = hand.Part<Toggle>(),
            languages = [.. Texts.Installed.Select(Enum.Parse<LocaleEnum>)],
            languageNames = [.. Texts.Installed.Select(Texts.OwnName)],
        };
        var picture = Panel("picture", "ui_options_picture", Pivot.Left,
            Row(0, "ui_option_sound", sounds), Row(1, "ui_option_music", music),
            Row(2, "ui_option_quality", quality), Row(3, "ui_option_size", size), Line(4, full));
        var game = Panel("game", "ui_options_game", Pivot.Right,
            Row(0, "ui_option_language", language), Row(1, "ui_option_mouse", mouse), Line(2, pickUp), Line(3, chat), Line(4, empty), Line(5, hand));
        var uid = Kit.Text("uid", "", -Inner / 2f, -180, Theme.SmallText - 1, Theme.QuietText, Pivot.Left, Inner);
        uid.Add(new ProfileInfo { uid = uid.Part<Label>() });
        game.Parts.Add([uid, Kit.Button("logout", "ui_logout", 0, -216, Inner, 42, click: new Callback(menu, nameof(OptionsMenu.onLogout)))]);
        picture.Parts.Add(Kit.Button("panels", "ui_panels", 0, -164, Inner, 42, click: new Callback(menu, nameof(OptionsMenu.onPanels))));
        picture.Parts.Add(Links(menu));
        picture.Parts.Add(Communities());
        var columns = Kit.At("columns", 0, -Page.BarHeight / 2).Holding(picture, game);
        return Page.Build("options_menu", columns).With(menu);
    }

    static SceneObject Panel(string name, string title, Pivot side, params SceneObject[] rows)
    {
        var x = (Width / 2f + 8) * (side == Pivot.Left ? -1 : 1);
        return Kit.TitledBox(name, title, x, 0, Width, Page.Height).Holding(rows);
    }

    static SceneObject Row(int number, string title, SceneObject control)
    {
        control.Transform.LocalPosition = new((Inner - ControlWidth) / 2f, 0, 0);
        return Kit.At($"row {number}", 0, First - number * Step)
            .Holding(Kit.Text("title", title, -Inner / 2f, 0, pivot: Pivot.Left, width: Inner - ControlWidth - 12), control);
    }

    static SceneObject Line(int number, SceneObject check)
    {
        check.Transform.LocalPosition = new(14 - Inner / 2f, First - number * Step, 0);
        return check;
    }

    /// <summary>The game's pages on the web, as far as it has any.</summary>
    static IEnumerable<SceneObject> Links(OptionsMenu menu)
    {
        var pages = Settings.Current.Pages;
        var width = (Inner - 12) / 2;
        if (pages.Community != "")
            yield return Kit.Button("group", "ui_public_url", -(width + 12) / 2f, -216, width, 42, click: new Callback(menu, nameof(OptionsMenu.onAppGroup)));
        if (pages.Publisher != "")
            yield return Kit.Button("page", "ui_sn_url", (width + 12) / 2f, -216, width, 42, click: new Callback(menu, nameof(OptionsMenu.onSNGroup)));
    }

    /// <summary>Further pages that are set, each under its site's name.</summary>
    static SceneObject Communities()
    {
        const int inRow = 3, gap = 8, width = (Inner - (inRow - 1) * gap) / inRow, height = 34;
        string[] methods = [nameof(SocialUrl.onLink1Click), nameof(SocialUrl.onLink2Click), nameof(SocialUrl.onLink3Click), nameof(SocialUrl.onLink4Click), nameof(SocialUrl.onLink5Click), nameof(SocialUrl.onLink6Click)];
        var opener = new SocialUrl();
        var links = Kit.At("communities", 0, -72).With(opener);
        foreach (var (number, (link, method)) in SocialUrl.Links.Zip(methods).Index())
        {
            var site = Uri.TryCreate(link, UriKind.Absolute, out var address) ? address.Host.Replace("www.", "") : link;
            links.Add(Kit.Button($"link {number + 1}", site, (number % inRow - 1) * (width + gap), -(number / inRow) * (height + gap), width, height, click: new Callback(opener, method)));
        }
        return links;
    }
}
