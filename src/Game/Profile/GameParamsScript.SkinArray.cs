namespace Vantor.Game;

partial class GameParamsScript
{
    /// <summary>Which skins and modules are owned: for all weapons, or for single ones.</summary>
    public sealed class SkinArray(int length)
    {
        readonly int[] _arr = new int[length];
        readonly IntHash?[] _xref = new IntHash?[length];

        /// <summary>How many of it for all weapons.</summary>
        public int this[int index] { get => _arr[index]; set => _arr[index] = value; }

        public bool this[int index, int weaponId]
        {
            get => _arr[index] > 0 || _xref[index]?[weaponId] == true;
            set => (_xref[index] ??= [])[weaponId] = value;
        }

        public int Length => _arr.Length;
    }
}
