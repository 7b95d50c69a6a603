using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The player's settings: shown as they are when the page opens; most are taken over and stored when it closes.</summary>
public sealed class OptionsMenu : Component
{
    bool isShown, wasFull;
    (int Width, int Height)[] sizes = [];
    int sizeTaken;                          // the place among these that was taken over last; the window's size may change in other ways meanwhile

    public required Slider sounds, music, mouse;
    public required LRButton quality, resolution, language;
    public required Toggle fullScreen, screen, hideChat, autoPickUp, lefthanded;

    /// <summary>The languages that have texts, and what each calls itself.</summary>
    public LocaleEnum[] languages = [];
    public string[] languageNames = [];

    protected override void OnCreate()
    {
        sounds.Changed.Add(this, nameof(onVolumeChange));
        music.Changed.Add(this, nameof(onMusicChange));
        fullScreen.Changed.Add(this, nameof(onFullscreen));
        language.onChange.Add(this, nameof(onLanguage));
    }

    protected override void OnEnable()
    {
        if (Zolt.GPS is not { } profile || Zolt.OH is not { } application) return;
        sounds.Value = Prefs.Float(OptionKeys.Sound, Sound.Volume);
        music.Value = Prefs.Float(OptionKeys.Music, Zolt.MM?.maxVolume ?? 1);
        var range = profile.mouseSensMax - profile.mouseSensMin;
        mouse.Value = range > 0 ? (Prefs.Float(OptionKeys.Sensitivity, profile.mouseSens) - profile.mouseSensMin) / range : 0;
        ShowQualities(Screen.Quality);
        ShowSizes();
        language.PreSet(Math.Max(0, Array.IndexOf(languages, profile.locale)), languageNames);
        fullScreen.Value = wasFull = Screen.FullScreen;
        (screen.Value, hideChat.Value, autoPickUp.Value) = (application.emptyScreen, application.hideChat, application.autoPickUp);
        lefthanded.Value = application.lefthanded;
        isShown = true;
    }

    /// <summary>Lists the usual sizes of a window, and the one that it has.</summary>
    void ShowSizes()
    {
        var present = (Screen.Width, Screen.Height);
        sizes = [.. Screen.Sizes.Append(present).Distinct().Order()];
        sizeTaken = Array.IndexOf(sizes, present);
        resolution.PreSet(sizeTaken, [.. sizes.Select(size => $"{size.Width} x {size.Height}")]);
    }

    void ShowQualities(int chosen) => quality.PreSet(chosen, [.. Localize.graphStrs.Take(ZoltQuality.HI + 1)]);

    [Hears(Messages.LanguageChanged)] void OnLocalize() => ShowQualities(isShown ? quality.index : Screen.Quality);

    // ---- at once ----

    void onVolumeChange() => Sound.Volume = sounds.Value;
    void onMusicChange() => Zolt.MM?.maxVolume = music.Value;

    void onFullscreen()
    {
        if (isShown) Zolt.OH?.fullScreen = fullScreen.Value;
    }

    void onLanguage()
    {
        if (isShown && Zolt.GPS is { } profile) ChangeLanguage(profile);
    }

    protected override void OnUpdate()
    {
        if (Zolt.OH is { } application && Touch.Under?.IsPartOf(resolution.Object) != true) TakeSize(application);
        if (Screen.FullScreen == wasFull) return;            // a key changes it too
        fullScreen.Value = wasFull = Screen.FullScreen;
    }

    // ---- on closing, also when the whole scene ends ----

    protected override void OnDisable()
    {
        if (!isShown || Zolt.GPS is not { } profile || Zolt.OH is not { } application) return;
        isShown = false;
        if (quality.index != Screen.Quality) Screen.Quality = quality.index;
        (application.emptyScreen, application.hideChat, application.autoPickUp) = (screen.Value, hideChat.Value, autoPickUp.Value);
        application.lefthanded = lefthanded.Value;
        profile.mouseSens = profile.mouseSensMin + mouse.Value * (profile.mouseSensMax - profile.mouseSensMin);
        Prefs.Set(OptionKeys.Sensitivity, profile.mouseSens);
        Prefs.Set(OptionKeys.Sound, sounds.Value);
        Prefs.Set(OptionKeys.Music, music.Value);
        Prefs.Set(OptionKeys.HideChat, hideChat.Value ? 1 : 0);
        Prefs.Set(OptionKeys.PickUp, autoPickUp.Value ? 1 : 0);
        Prefs.Set(OptionKeys.LeftHanded, lefthanded.Value ? 1 : 0);
        TakeSize(application);
        if (Scenes.Unloading) return;
        Zolt.SendMonoMessage(Messages.OptionsChanged);
    }

    /// <summary>
    /// Gives the window the chosen size, also while the page is open, but only once the pointer has left the arrows: the window would
    /// take them away from under it.
    /// </summary>
    void TakeSize(ObjectsHolderScript application)
    {
        if (resolution.index == sizeTaken) return;
        sizeTaken = resolution.index;
        var (width, height) = application.screenResolution = sizes[resolution.index];
        Prefs.Set(OptionKeys.Size, Screen.Sizes.Index().FirstOrDefault(size => size.Item == application.screenResolution).Index);
        if (!Screen.FullScreen) Screen.SetSize(width, height);
    }

    void ChangeLanguage(GameParamsScript profile)
    {
        if (language.index >= languages.Length || languages[language.index] == profile.locale) return;
        var chosen = languages[language.index];
        Prefs.Set(OptionKeys.Language, (int)chosen);
        // English first: it fills in what another language lacks.
        if (chosen != LocaleEnum.en_US) profile.SetLocale(LocaleEnum.en_US);
        profile.SetLocale(chosen);
    }

    // ---- buttons ----

    public void onPanels() => TeskMenu.OpenTab("controls_menu");

    public void onLogout() => TeskUI.MessageBox(Localize.T("ui_logout_sure"), () =>
    {
        if (MessageBox.current?.modalResult == 1) Zolt.SN?.Logout();
    });

    public void onAppGroup() => Zolt.SN?.openURL("ui_public_url");
    public void onSNGroup() => Zolt.SN?.openURL("ui_sn_url");
}
