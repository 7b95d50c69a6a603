using System.Collections.Concurrent;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>Calls the methods of components by name. The tables are made once for each class.</summary>
static class Messages
{
    static readonly ConcurrentDictionary<(Type, string), Receiver[]> receivers = new();

    sealed record Receiver(MethodInvoker Invoker, Type? Parameter, object? Missing)
    {
        public bool Takes(object? argument)
        {
            if (Parameter is null || argument is null) return true;
            return Parameter.IsInstanceOfType(argument);
        }

        public void Invoke(Component target, object? argument)
        {
            if (Parameter is null) Invoker.Invoke(target);
            else Invoker.Invoke(target, argument ?? Missing);
        }
    }

    /// <summary>Tells every component of one object; true if any has such a method.</summary>
    public static bool Deliver(SceneObject to, string message, object? argument)
    {
        var heard = false;
        var components = to.components;
        for (var i = 0; i < components.Count; i++)
            if (!components[i].destroyed) heard |= Call(components[i], message, argument);
        return heard;
    }

    /// <summary>Calls the method if the component has one; a throw inside it is logged and goes no further.</summary>
    public static bool Call(Component target, string message, object? argument)
    {
        var fitting = Find(target.GetType(), message);
        if (fitting.Length == 0) return false;
        try
        {
            foreach (var receiver in fitting)
            {
                if (!receiver.Takes(argument)) continue;
                receiver.Invoke(target, argument);
                return true;
            }
            Log.Error($"{target.GetType().Name}.{message} takes no {argument!.GetType().Name}.");
        }
        catch (Exception e)
        {
            Log.Exception(e is TargetInvocationException { InnerException: { } inner } ? inner : e);
        }
        return true;
    }

    public static bool Has(Component target, string message) => Find(target.GetType(), message).Length > 0;

    static Receiver[] Find(Type type, string message) =>
        receivers.TryGetValue((type, message), out var found) ? found : receivers[(type, message)] = Collect(type, message);

    /// <summary>The nearest class that has the method decides; among its forms one with a parameter comes first.</summary>
    static Receiver[] Collect(Type type, string message)
    {
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
        {
            var own = at.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(method => method.Name == message && !method.IsGenericMethod && method.GetParameters().Length <= 1)
                .Select(method => new Receiver(MethodInvoker.Create(method), method.GetParameters().FirstOrDefault()?.ParameterType, MissingOf(method)))
                .OrderBy(receiver => receiver.Parameter is null)
                .ToArray();
            if (own.Length > 0) return own;
        }
        return [];
    }

    /// <summary>What a parameter reads when the message came without an argument.</summary>
    static object? MissingOf(MethodInfo method)
    {
        if (method.GetParameters().FirstOrDefault() is not { } parameter) return null;
        if (parameter.HasDefaultValue && parameter.DefaultValue is not null) return parameter.DefaultValue;
        return parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType) : null;
    }
}
