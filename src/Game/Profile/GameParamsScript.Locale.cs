using Vantor.Engine;

namespace Vantor.Game;

// The language of all texts.
partial class GameParamsScript
{
    string _locale = LocaleTypes.Unknown;
    string[]? _locales;
    string wanted = "";                  // a download that was overtaken by another choice is dropped

    public string localeName => _locale;
    public LocaleEnum locale => Enum.TryParse<LocaleEnum>(_locale, out var known) ? known : LocaleEnum.BAD;

    /// <summary>Those that the player can choose from.</summary>
    public IReadOnlyList<string> localeNames => _locales ??= [.. Localize.ui_localeNames];

    public void SetLocale(LocaleEnum name) => SetLocale($"{name}");

    public void SetLocale(string name)
    {
        wanted = name;
        if (name == _locale) return;
        if (Assets.Load<TextAsset>($"Texts/{name}") is { } installed)
        {
            Take(name, installed.Bytes);
            Announce(Messages.LanguageChanged);
            return;
        }
        if (Zolt.SS is not { } server) return;
        Web.Get($"{server.assetPath}{name}.txt").Finished += download =>
        {
            if (wanted != name || !this.IsAlive) return;
            if (download.Error.Length == 0) Take(name, download.Bytes);
            else Log.Warning($"The texts of {name} did not arrive: {download.Error}");
            Announce(Messages.LanguageChanged);
        };
    }

    void Take(string name, byte[] texts)
    {
        try { LocalizeUtils.load(texts); }
        catch (FormatException e)
        {
            Log.Error($"The texts of {name} are damaged: {e.Message}");
            return;
        }
        _locale = name;
        DetectCopy();
    }

    /// <summary>Which skins that resemble somebody may be offered here.</summary>
    public void DetectCopy() => minCopyright = (int)(_locale is "ru_RU" or "pt_PT" ? CopyrightType.special : CopyrightType.none);
}
