using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// A tree or a bridge hides nobody from the camera whom the local player himself could see: the figure shows through it.
partial class PlayerScript
{
    const float HeadHeight = 1.5f, LooksPerSecond = 8;
    const float Paler = 0.6f;                    // a green figure behind green leaves can be seen

    /// <summary>
    /// Both are hidden from the camera. A covered avatar could be seen by the local player's own eyes, so it shines through; an unseen one
    /// shows nothing, not even its name.
    /// </summary>
    bool covered, unseen;

    float nextLook;

    /// <summary>Looks in every frame whether the avatar is covered or unseen; the answer changes seldom.</summary>
    void ShowThroughCover(BattleControllerScript battle)
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + 1 / LooksPerSecond;
        var hidden = isUp && battle.ps is { cameraComp: { } eye } && IsHiddenFrom(eye.Transform.Position);
        var known = battle.ps is { } viewer && (viewer == this || viewer.Sees(this) || battle.gameTypeController?.CheckTeamMembership(this) == true);
        var before = (covered, unseen);
        (covered, unseen) = (hidden && known, hidden && !known);
        if ((covered, unseen) != before) ShowName(isUp);
    }

    bool IsHiddenFrom(Vector3 eye) =>
        Physics.Blocked(eye, myTransform.Position + new Vector3(0, HeadHeight, 0), GameLayerMask.solid) && Physics.Blocked(eye, Chest(this), GameLayerMask.solid);
}
