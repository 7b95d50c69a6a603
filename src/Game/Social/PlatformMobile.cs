using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>
/// The platform of a machine that a person holds: signs him in with the account he used last, at first that of the games service.
/// A desktop is such a machine.
/// </summary>
public partial class PlatformMobile : PlatformBase, IPlatform
{
    /// <summary>How the account kinds are remembered; empty asks with the login screen.</summary>
    const string GamesAccount = "gpg", AppleAccount = "ios", GuestAccount = "mob", NoAccount = "";

    const string GuestUid = "mob.uid", GuestSecret = "mob.secret";
    const int MostGuestNumber = 4095;

    SocialNetBase? _po;
    LocaleEnum _locale;
    SceneObject? goToMessage;
    string messageFunc = "";

    protected override SocialNetBase? Network => _po;

    /// <summary>True as well where there are no missions: then there is no bonus to take either.</summary>
    public override bool isQuestDone() => _q |= getMissions().Length == 0;

    public bool isMobile => true;
    public platformType platform => platformType.mobile;
    public string playerUID { get; private set; } = "";
    public string secret { get; private set; } = "";
    public snType sn { get; set; } = snType.gpg;
    public string? defaultNickname => sn is snType.gpg or snType.ios ? GamesService.UserName : null;

    public string locale
    {
        get => _locale.ToString();
        set => _locale = Enum.Parse<LocaleEnum>(value);
    }

    public string? GetLocale(string key) => Localize.T(key);

    protected override void OnCreate()
    {
        base.OnCreate();
        _locale = (LocaleEnum)Prefs.Int(OptionKeys.Language, (int)LocaleEnum.BAD);
        if (_locale == LocaleEnum.BAD || !Enum.IsDefined(_locale)) _locale = LocaleOf(CultureInfo.CurrentUICulture.TwoLetterISOLanguageName);
    }

    static LocaleEnum LocaleOf(string language) => language switch
    {
        "be" or "ru" or "uk" => LocaleEnum.ru_RU,
        "pt" => LocaleEnum.pt_PT,
        "fr" => LocaleEnum.fr_FR,
        _ => LocaleEnum.en_US,
    };

    protected override void OnStart() => Run(SignIn());

    IEnumerator SignIn()
    {
        if (Zolt.SS is { } server) (server.phpServer, server.assetPaths) = (ServerAddresses.Current.Game, [ServerAddresses.Current.Assets]);
        // English first: it fills in what another language lacks.
        if (_locale != LocaleEnum.en_US) Zolt.GPS?.SetLocale(LocaleEnum.en_US);
        Zolt.GPS?.SetLocale(_locale);
        yield return null;
        var remembered = Prefs.Text(LoginMenu.CONFIG, GamesAccount);
        yield return null;
        if (Scenes.First<LoadParamsScript>()?.Object is not { } loader) yield break;
        const string next = nameof(LoadParamsScript.LoadDataFromNetwork);
        if (remembered is GamesAccount or AppleAccount) InitAsPlatformSpecific(loader, next);
        else if (remembered == GuestAccount) InitAsGuest(loader, next);
        else ShowLogin();
    }

    static void ShowLogin()
    {
        Zolt.OH?.EndLoading();
        (TeskUI.instance?.Object.Find(LoginMenu.ScreenName))?.ActiveSelf = true;
    }

    // ---- the ways in ----

    public void InitAsPlatformSpecific(SceneObject receiver, string method)
    {
        _po = new MobileBase(this);
        InitAsGamesServices(receiver, method);
    }

    public void InitAsGamesServices(SceneObject receiver, string method) => InitAs(snType.gpg, receiver, method);
    public void InitAsGuest(SceneObject receiver, string method) => InitAs(snType.mobile, receiver, method);

    /// <summary>Makes the player a guest, since accounts of this kind don't exist here.</summary>
    public void InitAsApple(SceneObject receiver, string method) => InitAs(snType.ios, receiver, method);

    void InitAs(snType kind, SceneObject receiver, string method)
    {
        sn = kind;
        Init(receiver, method);
    }

    public void Init(SceneObject receiver, string method)
    {
        if (ServerAddresses.Current.Fault is { Length: > 0 } fault)
        {
            Zolt.OH?.ServerError(Localize.Format("ui_no_server", fault), ServerAddresses.Current.Game);
            return;
        }
        (goToMessage, messageFunc, playerUID) = (receiver, method, "");
        DetectQuality();
        Zolt.SS?.Configure();
        if (sn == snType.gpg) OnAuth(GamesService.Authenticate());
        else
        {
            LoginAsNative();
            initDone();
        }
    }

    void OnAuth(GamesService? account)
    {
        Prefs.Set(LoginMenu.CONFIG, account is null ? NoAccount : GamesAccount);
        if (account is null)
        {
            Zolt.GPS?.printMessage(Localize.T("ui_login_failed"), Theme.Current.Danger);
            ShowLogin();
            return;
        }
        playerUID = $"{GamesAccount}@{account.Id}";
        secret = account.Secret;
        initDone();
    }

    void LoginAsNative()
    {
        sn = snType.mobile;
        _po = new MobileBase(this);
        if (Prefs.Text(GuestUid).Length == 0)
        {
            var seed = $"{Environment.MachineName}{Time.Local:MMddyyyyHHmm}{RandomNumberGenerator.GetInt32(1, MostGuestNumber + 1):X4}";
            Prefs.Set(GuestUid, $"{GuestAccount}@{AuxFunc.GetMD5(seed)}");
            // The id is no secret: others see it. The server binds it to this one.
            Prefs.Set(GuestSecret, RandomNumberGenerator.GetHexString(32, lowercase: true));
        }
        playerUID = Prefs.Text(GuestUid);
        secret = Prefs.Text(GuestSecret);
        Prefs.Set(LoginMenu.CONFIG, GuestAccount);
    }

    void initDone()
    {
        Log.Info($"UID:{playerUID}");
        goToMessage?.Send(messageFunc, required: true);
    }
}
