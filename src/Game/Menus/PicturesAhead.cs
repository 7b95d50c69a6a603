using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Reads the weapons' pictures, one a frame, while the player looks at the menu: the arsenal then opens at once.</summary>
public sealed class PicturesAhead : Component
{
    protected override void OnStart() => Run(Read());

    static IEnumerator Read()
    {
        for (var number = 0; number < Zolt.IS?.weaponParams.Count; number++)
        {
            _ = Zolt.RM.inventarWeaponsTex[number];              // what has not arrived yet is read when it is shown
            yield return null;
        }
    }
}
