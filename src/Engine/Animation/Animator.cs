namespace Vantor.Engine;

/// <summary>Plays the states of an <see cref="AnimatorGraph"/> on a tree of bones, driven by parameters. Unknown names are ignored.</summary>
public sealed class Animator : Component
{
    public AnimatorGraph? Graph { get; set; }
    public float Speed { get; set; } = 1;

    public void Set(string parameter, float value) => throw new NotImplementedException();
    public void Set(string parameter, int value) => throw new NotImplementedException();
    public void Set(string parameter, bool value) => throw new NotImplementedException();
    public void Trigger(string parameter) => throw new NotImplementedException();
    public void ResetTrigger(string parameter) => throw new NotImplementedException();
    public float Float(string parameter) => throw new NotImplementedException();
    public bool Bool(string parameter) => throw new NotImplementedException();
    public int Int(string parameter) => throw new NotImplementedException();

    public void Play(string state, int layer = 0) => throw new NotImplementedException();
    public void SetLayerWeight(int layer, float weight) => throw new NotImplementedException();
    public string StateName(int layer = 0) => throw new NotImplementedException();

    /// <summary>How often the present state has run through; 1.5 is half way through the second time.</summary>
    public float StateTime(int layer = 0) => throw new NotImplementedException();

    public SceneObject? Bone(string name) => Object.Find(name);
}
