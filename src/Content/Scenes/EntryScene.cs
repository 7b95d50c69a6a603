using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// "Entry": the managers, which live as long as the program, and the way to the menu. They wake in this order: the application object
/// and the screens before the loader, which uses them at once.
/// </summary>
public static class EntryScene
{
    static Theme Theme => Theme.Current;

    public static SceneObject Build() => Build(CatalogueContent.Build());

    static SceneObject Build(InventoryScript catalogue) => new("Entry")
    {
        Parts =
        {
            new SceneObject("application") { Parts = { new ObjectsHolderScript { builtInMaps = BuiltInMaps.All() } } },
            new SceneObject("profile") { Parts = { ProfileContent.Build(catalogue) } },
            new SceneObject("catalogue") { Parts = { catalogue } },
            new SceneObject("server") { Parts = { new ServerScript { downloadInfo = Downloads(), waitingTex = Spinner.Build() } } },
            new SceneObject("sounds") { Parts = { Sounds() } },
            new SceneObject("music") { Parts = { new SoundSource { Spatial = false }, new MusicManagerScript { musicClips = [new("Music/menu"), new("Music/battle"), new("Music/calm"), new("Music/battle")] } } },
            Console(),
            Messages.Build(),
            new SceneObject("platform") { Parts = { new PlatformMobile() } },
            new SceneObject("ui") { Parts = { new TeskUI(), Backdrop.Build(0.35f), Login(), Dialogs.Message().Localized() } },
            new SceneObject("loader") { Parts = { new LoadParamsScript() } },
        },
    };

    static ServerScript.DownloadInfo[] Downloads()
    {
        var built = BuiltContent.Manifest.ToDictionary(file => file.Name);
        return
        [
            .. Bundles.All.Select(bundle => new ServerScript.DownloadInfo
            {
                name = bundle.Name, path = bundle.Path, tag = bundle.Tag, isPackage = bundle.IsPackage, isAsyncDownload = bundle.IsAsync,
                hash = built[bundle.Path].Digest, bytesTotal = (int)built[bundle.Path].Size,
            }),
        ];
    }

    static AssetBundle4 Sounds()
    {
        return new AssetBundle4
        {
            bulletImpactSounds = Clips("hit", "step-3"), painSounds = Clips("hurt"), mountSounds = Clips("beep"), kickSounds = Clips("swing"),
            pickupSounds = Clips("pickup", "coin"), waveSounds = Clips("level"),
            footStep = Clip("step-1"), useItem = Clip("open"), damageSound = Clip("hit"), killSound = Clip("kill"), playergetknife = Clip("swing"),
            gunleaderswich = Clip("reload-in"), buyStation = Clip("coin"),
            boostPickUpSound = Each<BoostDescObj.BoostType>("level"), lootPickUpSound = Each<InventarType>("pickup"),
            soundPrefab = Player(spatial: true), soundPrefab2D = Player(spatial: false),
        };

        static SoundClip? Clip(string name) => Assets.Load<SoundClip>($"Sounds/{name}");
        static SoundClip[] Clips(params string[] names) => [.. names.Select(Clip).OfType<SoundClip>()];
        static Dictionary<T, SoundClip> Each<T>(string name) where T : struct, Enum => Clip(name) is { } clip ? Enum.GetValues<T>().ToDictionary(kind => kind, _ => clip) : [];
        static Template Player(bool spatial) => new(new SceneObject("sound") { Parts = { new SoundSource { Spatial = spatial }, new AutoDestroyScript { timeToDestroy = 3 } } });
    }

    /// <summary>The line for commands lies below the console's window, along the foot of the screen.</summary>
    static SceneObject Console()
    {
        const int height = 60, aboveAll = 90_000;
        var input = Kit.Input("input", "", 0, height / 2, 930, 40);
        var foot = Kit.Cover("foot", Theme.Panel.WithAlpha(0.92f), Pivot.Bottom, height);
        foot.Add(new HitBox());
        foot.Parts.Add([Kit.Text("prompt", ">", -486, height / 2, color: Theme.Accent, pivot: Pivot.Left), input]);
        var line = new SceneObject("line") { Parts = { new Panel { Depth = aboveAll }, foot } };
        return new SceneObject("console") { Parts = { new GUIConsole { line = input.Get<TextInput>(), lineRoot = line }, line } };
    }

    static SceneObject Login()
    {
        const int width = 420, height = 268, inner = width - 32;
        var menu = new LoginMenu();
        return new SceneObject(LoginMenu.ScreenName)
        {
            ActiveSelf = false,
            Parts =
            {
                menu, LoadingScreen.Logo(0, 184),
                Kit.TitledBox("box", "ui_login", 0, 0, width, height),
                Kit.Button("games", "ui_login_games", 0, 44, inner, 56, Theme.Go, new Callback(menu, nameof(LoginMenu.onLoginGamesClick))),
                Kit.Button("guest", "ui_login_guest", 0, -26, inner, 48, click: new Callback(menu, nameof(LoginMenu.onLoginGuestClick))),
                Kit.Paragraph("note", "ui_login_note", -inner / 2, -66, inner),
            },
        }.Localized();
    }
}
