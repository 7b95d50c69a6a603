namespace Vantor.Game;

partial class GameParamsScript
{
    /// <summary>Which weapons are held, seen through their expiry.</summary>
    public sealed class WeaponIsArray(GameParamsScript profile)
    {
        /// <summary>Writing true gives the weapon for good; writing false changes nothing.</summary>
        public bool this[int weapon]
        {
            get => Expiry.IsHeld(profile.inventarWeaponsExpireTime[weapon]);
            set
            {
                if (value) profile.inventarWeaponsExpireTime[weapon] = Expiry.LongFromNow;
            }
        }

        public int Length => profile.inventarWeaponsExpireTime.Length;
    }
}
