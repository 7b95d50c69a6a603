using System.Collections.Concurrent;
using System.Reflection;

namespace Vantor.Engine;

[Flags]
enum Hook
{
    None = 0,
    Update = 1,
    LateUpdate = 2,
    PhysicsStep = 4,
    Gui = 8,
    TriggerEnter = 16,
    TriggerStay = 32,
    TriggerExit = 64,
    CollisionEnter = 128,
    CollisionStay = 256,
    CollisionExit = 512,
}

/// <summary>Tells which hooks a component class overrides, so that the others are never called.</summary>
static class Hooks
{
    static readonly ConcurrentDictionary<Type, Hook> known = new();

    public static Hook Of(Component component) => known.GetOrAdd(component.GetType(), static type =>
    {
        var hooks = Hook.None;
        foreach (var hook in Enum.GetValues<Hook>())
        {
            if (hook == Hook.None) continue;
            var method = type.GetMethod("On" + hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public);
            if (method is not null && method.DeclaringType != typeof(Component)) hooks |= hook;
        }
        return hooks;
    });
}
