namespace Vantor.Engine;

/// <summary>This method receives the messages of these names, whatever its own name is.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HearsAttribute(params string[] messages) : Attribute
{
    public IReadOnlyList<string> Messages => messages;
}
