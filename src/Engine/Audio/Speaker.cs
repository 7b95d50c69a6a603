using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>
/// Lets the sound card's own thread fetch what it needs, whatever the size of its portions; a slow frame does not stutter.
/// </summary>
sealed unsafe class Speaker
{
    const uint SampleBits = 32, Channels = 2;

    static Mixer? heard;

    readonly Thread thread;
    readonly ManualResetEventSlim stopping = new();

    public Speaker(Mixer mixer)
    {
        heard = mixer;
        thread = new Thread(Run) { Name = "Sound", IsBackground = true };
        thread.Start();
    }

    /// <summary>False without a sound card, or with one that takes nothing.</summary>
    public volatile bool Working;

    public void Stop()
    {
        stopping.Set();
        thread.Join();
    }

    void Run()
    {
        QuietAlsa.Begin();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("There is no sound card; the game goes on silently.");
            return;
        }
        var stream = Raylib.LoadAudioStream(Mixer.Rate, SampleBits, Channels);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        Working = true;
        stopping.Wait();
        Working = false;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint pairs) => heard?.Mix(new Span<float>(samples, (int)(pairs * Channels)));
}
