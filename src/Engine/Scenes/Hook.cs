namespace Vantor.Engine;

[Flags]
enum Hook
{
    None = 0,
    Create = 1,
    Enable = 1 << 1,
    Start = 1 << 2,
    Update = 1 << 3,
    LateUpdate = 1 << 4,
    PhysicsStep = 1 << 5,
    Gui = 1 << 6,
    Disable = 1 << 7,
    Destroy = 1 << 8,
    TriggerEnter = 1 << 9,
    TriggerStay = 1 << 10,
    TriggerExit = 1 << 11,
    CollisionEnter = 1 << 12,
    CollisionStay = 1 << 13,
    CollisionExit = 1 << 14,
}

/// <summary>Tells which hooks a component class overrides, so that the others are never called.</summary>
static class Hooks
{
    static readonly Dictionary<Type, Hook> known = [];

    public static Hook Of(Type type) => known.TryGetValue(type, out var hooks) ? hooks : known[type] = Find(type);

    static Hook Find(Type type)
    {
        var hooks = Hook.None;
        foreach (var method in Declared.Methods(type))
        {
            if (method.GetBaseDefinition().DeclaringType != typeof(Component)) continue;
            if (Enum.TryParse<Hook>(method.Name.AsSpan(2), out var hook)) hooks |= hook;
        }
        return hooks;
    }
}
