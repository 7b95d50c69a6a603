using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What the player sees while he is dead: who killed him, and with what. It counts who beat whom in the whole battle.</summary>
public class HUDDeadTab : Component
{
    const float SetsDelay = 0.3f;                    // seconds before the sets can be chosen: nobody shall press one by his last shot

    readonly Dictionary<PlayerScript, int> killedBy = [], killedByMe = [];

    bool setsIsActive = true, cardIsActive = true;

    public required KillerMenuInfo killerMenuInfo;

    /// <summary>The weapons that the player may come back with, where he has made up more than one set.</summary>
    public required SetItem[] Sets;

    public bool isVisible { get => Object.ActiveSelf; set => Object.ActiveSelf = value; }

    /// <summary>Whom the player beat most, and who beat him most; empty for nobody.</summary>
    public string victimName => Most(killedByMe);
    public string enemyName => Most(killedBy);

    static string Most(Dictionary<PlayerScript, int> counts) =>
        counts.Where(entry => entry.Key.type != Pawn.Local).OrderBy(entry => entry.Value).Select(entry => entry.Key.playerName).LastOrDefault("");

    /// <summary>Offers no sets for the rest of the battle, because its game type hands out the weapons.</summary>
    public void HideSets() => setsIsActive = false;

    protected override void OnEnable()
    {
        foreach (var set in Sets) set.Object.ActiveSelf = false;
        if (setsIsActive) Call(nameof(ShowSets), SetsDelay);
    }

    protected override void OnDisable() => CancelCall(nameof(ShowSets));

    void ShowSets()
    {
        if (Zolt.GPS is not { } profile) return;
        var filled = Array.FindAll(Sets, set => Array.Exists(profile.fastInventarABC[set.index], static entry => entry.Type == InventarType.weapons));
        if (filled.Length < 2) return;
        foreach (var set in filled) set.Object.ActiveSelf = true;
    }

    /// <summary>Shows no card for the rest of the battle.</summary>
    public void HideKillMenu() => cardIsActive = killerMenuInfo.Object.ActiveSelf = false;

    /// <summary>Takes the card away until the player falls again.</summary>
    public void PutCardAway() => killerMenuInfo.Object.ActiveSelf = false;

    /// <param name="killer">none for a death by the world, a monster or a fall</param>
    public void KilledPlayerFull(PlayerScript? killer, PlayerScript victim, short weaponType, BattleControllerScript battle)
    {
        if (killer is { type: Pawn.Local }) Count(killedByMe, victim);
        if (victim.type != Pawn.Local) return;
        killerMenuInfo.Object.ActiveSelf = cardIsActive;
        if (killer is null)
        {
            ShowMishap(victim, battle.FateOf(victim, weaponType));
            return;
        }
        Show(killer, weaponType, battle);
        killerMenuInfo.YouVersuskillerLabel.Text =
            Localize.Format("ui_youkillerfrags", killedByMe.GetValueOrDefault(killer), Count(killedBy, killer), killer.playerName);
    }

    static int Count(Dictionary<PlayerScript, int> counts, PlayerScript avatar) => counts[avatar] = counts.GetValueOrDefault(avatar) + 1;

    /// <summary>No player is to blame, so there is nobody to be shown.</summary>
    void ShowMishap(PlayerScript victim, string fate)
    {
        killerMenuInfo.killer.ActiveSelf = false;
        killerMenuInfo.mishap.Text = $"{victim.playerName} {fate}";
    }

    void Show(PlayerScript killer, short weaponType, BattleControllerScript battle)
    {
        killerMenuInfo.killer.ActiveSelf = true;
        killerMenuInfo.mishap.Text = "";
        killerMenuInfo.killerNick.Text = killer.playerName;
        killerMenuInfo.killerNick.Color = Color.Lerp(Sightings.ColorOf(killer, battle), Color.White, 0.2f);
        killerMenuInfo.killerHP.Text = Localize.Format("ui_killerhp", Math.Clamp(MathF.Ceiling(100f * killer.health / Math.Max(1, killer.maxHealth)), 0, 100));
        killerMenuInfo.killerLvl.Text = $"{Localize.player_level}{killer.levelIndex + 1}";
        killerMenuInfo.killerRank.Texture = Zolt.RM.ligaTexForRating(killer.rating);
        var parts = PartsOf(killer, weaponType);
        ShowWeapon(weaponType, parts[0]);
        foreach (var (slot, part) in parts[1..].Index()) ShowPart(slot, part);
    }

    void ShowPart(int slot, int part)
    {
        killerMenuInfo.killerWeaponModulesTx[slot].Texture = Zolt.RM.inventarWeaponsSkinTex[part];
        var line = killerMenuInfo.killerWeaponModulesRareSprite[slot];
        var module = Zolt.IS?.weaponSkins.ElementAtOrDefault(part);
        line.Object.ActiveSelf = module is not null;
        if (module is not null) line.Color = Zolt.IS!.getRareColor(module.rareType);
    }

    /// <summary>The skin and the modules of the weapon that killed; -1 for none.</summary>
    static int[] PartsOf(PlayerScript killer, short weaponType)
    {
        if (killer.weaponGOScript?.weaponId == weaponType) return WeaponScript.decodeS64(killer.currentWeaponSetup);
        if (killer.owner is { } owner && owner.TryGet<byte[]>(RoomKeys.QuickSlots, out var slots))
            foreach (var entry in GameParamsScript.FastInventarFromBytes(slots).Take(3))
                if (entry is { fi.Type: InventarType.weapons, ext: { } parts } && entry.fi.Num == weaponType) return parts;
        return [.. Enumerable.Repeat(-1, WeaponScript.SetupSlots)];
    }

    void ShowWeapon(short weaponType, int skin)
    {
        var cause = weaponType switch
        {
            >= 0 => new FastInventar(InventarType.weapons, weaponType),
            (short)WeaponType.LandMine => KnownEntries.Mine,
            (short)WeaponType.Grenade => KnownEntries.FragGrenade,
            _ => FastInventar.NONE,
        };
        var rarity = Zolt.IS?.weaponParams.ElementAtOrDefault(weaponType)?.rareType ?? RareType.standart;
        if (weaponType >= 0 && Zolt.IS?.weaponSkins.ElementAtOrDefault(skin) is { } paint && paint.rareType > rarity) rarity = paint.rareType;
        killerMenuInfo.killerWeaponTx.Texture = skin >= 0 && weaponType >= 0 ? Zolt.RM.inventarWeaponsSkinTex[skin] : Zolt.RM.getTextureByFI(cause, -1);
        killerMenuInfo.killerWeaponName.Text = Zolt.IS?.getLocaleByFI(cause);
        killerMenuInfo.killerWeaponRareSprite.Color = Zolt.IS?.getRareColor(rarity) ?? Color.White;
    }
}
