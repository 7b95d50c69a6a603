using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>For battles of one person and bots, which run as fast as the machine can.</summary>
public abstract class AmongBots : IDisposable
{
    protected const float Frame = 0.02f;

    public void Dispose()
    {
        Runtime.Stop();
        (Zolt.BCS, Zolt.GPS, Zolt.OH, Zolt.IS, Zolt.WHS) = (null, null, null, null, null);
    }

    protected static void Play(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += Frame) Runtime.Frame(Frame);
    }
}
