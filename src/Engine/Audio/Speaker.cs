using Raylib_cs;

namespace Vantor.Engine;

/// <summary>Feeds the sound card from a thread of its own, so that a slow frame does not stutter.</summary>
sealed unsafe class Speaker
{
    const int PortionLength = 1024;      // pairs; two of them lie ready, 43 ms in all
    const uint SampleBits = 32, Channels = 2;

    readonly Mixer mixer;
    readonly Thread thread;
    volatile bool stopping;

    public Speaker(Mixer mixer)
    {
        this.mixer = mixer;
        thread = new Thread(Run) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    /// <summary>There is a sound card and it takes what the mixer gives.</summary>
    public volatile bool Working;

    public void Stop()
    {
        stopping = true;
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
        Raylib.SetAudioStreamBufferSizeDefault(PortionLength);
        var stream = Raylib.LoadAudioStream(Mixer.Rate, SampleBits, Channels);
        Raylib.PlayAudioStream(stream);
        Working = true;
        Feed(stream);
        Working = false;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    void Feed(AudioStream stream)
    {
        var portion = new float[PortionLength * Channels];
        while (!stopping)
        {
            if (!Raylib.IsAudioStreamProcessed(stream))
            {
                Thread.Sleep(4);
                continue;
            }
            mixer.Mix(portion);
            fixed (float* samples = portion) Raylib.UpdateAudioStream(stream, samples, PortionLength);
        }
    }
}
