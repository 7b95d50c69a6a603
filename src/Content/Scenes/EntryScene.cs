using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// "Entry": the managers, which live as long as the program, and the way to the menu. They wake in this order: the application object
/// and the screens before the loader, which uses them at once.
/// </summary>
public static class EntryScene
{
    public static SceneObject Build() => Build(CatalogueContent.Build());

    static SceneObject Build(InventoryScript catalogue) => new("Entry")
    {
        Parts =
        {
            new SceneObject("application") { Parts = { new ObjectsHolderScript { builtInMaps = BuiltInMaps.All(), monsterPrefabName = MonsterTemplates.Kinds(), pointsToMoney = 0.7f } } },
            new SceneObject("profile") { Parts = { ProfileContent.Build(catalogue) } },
            new SceneObject("catalogue") { Parts = { catalogue } },
            new SceneObject("server") { Parts = { new ServerScript { downloadInfo = Downloads(), waitingTex = Spinner.Build() } } },
            new SceneObject("chat") { Parts = { new Server2() } },
            new SceneObject("sounds") { Parts = { CommonSounds.Build() } },
            Music(),
            CommandLine.Build(),
            Notices.Build(),
            new SceneObject("platform") { Parts = { Platform() } },
            new SceneObject("ui") { Parts = { new TeskUI(), Backdrop.Build(0.35f), LoginScreen.Build(), Dialogs.Message().Localized() } },
            new SceneObject("loader") { Parts = { new LoadParamsScript() } },
        },
    };

    /// <summary>Only a game without a window can run within the page of a network.</summary>
    static PlatformBase Platform() => Runtime.Headless && Settings.Current.Networks.HostPage.Length > 0 ? new PlatformWeb() : new PlatformMobile();

    static SceneObject Music() => new("music")
    {
        Parts =
        {
            new SoundSource { Spatial = false },
            new MusicManagerScript { musicClips = [new("Music/menu"), new("Music/battle"), new("Music/calm"), new("Music/battle")] },
        },
    };

    static ServerScript.DownloadInfo[] Downloads()
    {
        var built = BuiltContent.Manifest.ToDictionary(file => file.Name);
        return
        [
            .. Bundles.All.Select(bundle => new ServerScript.DownloadInfo
            {
                name = bundle.Name,
                path = bundle.Path,
                tag = bundle.Tag,
                isPackage = bundle.IsPackage,
                isAsyncDownload = bundle.IsAsync,
                hash = built[bundle.Path].Digest,
                bytesTotal = (int)built[bundle.Path].Size,
            }),
        ];
    }
}
