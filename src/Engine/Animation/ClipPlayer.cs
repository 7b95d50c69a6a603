namespace Vantor.Engine;

/// <summary>Plays single clips by name: doors, cards, arrows.</summary>
public sealed class ClipPlayer : Component
{
    public List<Clip> Clips { get; set; } = [];
    public string PlaysOnWake { get; set; } = "";
    public float Speed { get; set; } = 1;
    public bool Playing => throw new NotImplementedException();

    /// <summary>None or an unknown name plays the first clip.</summary>
    public void Play(string? name = null) => throw new NotImplementedException();

    public void Stop() => throw new NotImplementedException();
    public void Rewind() => throw new NotImplementedException();
}
