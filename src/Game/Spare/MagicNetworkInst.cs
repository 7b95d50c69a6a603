using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Brings something into the room for one player: everybody has this object, and only that player's client makes the thing.</summary>
public class MagicNetworkInst : Component
{
    /// <summary>The template that rooms know it by.</summary>
    public string resourceName = "";

    int playerId;
    Vector3 pos, shotPoint;

    /// <param name="onlineId">The avatar to which the thing will belong.</param>
    public void SetParameters(int onlineId) => playerId = onlineId;

    public void SetParametersPos(Vector3 place) => pos = place;

    /// <summary>Sets the point that the thing faces.</summary>
    public void SetParametersPoint(Vector3 point) => shotPoint = point;

    protected override void OnStart()
    {
        if (Zolt.BCS?.ps is { } own && own.onlineId == playerId)
            Net.Instantiate(resourceName, pos, Angles.Look(shotPoint - pos))?.Send(Messages.Owner, own);
        Object.Destroy();
    }
}
