namespace Vantor.Engine;

/// <summary>A method of a component by name, with an argument. Unlike a lambda it follows its component into a copy.</summary>
public readonly record struct Callback(Component Target, string Method, object? Argument = null)
{
    public void Invoke()
    {
        if (!Target.IsAlive || NamedCalls.Call(Target, Method, Argument)) return;
        Log.Error($"{Target.GetType().Name} on '{Target.Object.Name}' has no method \"{Method}\".");
    }
}
