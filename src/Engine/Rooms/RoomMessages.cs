using System.Collections.Concurrent;
using System.Reflection;
using Vantor.Rooms;

namespace Vantor.Engine;

/// <summary>Finds and calls the methods that other clients may call. What they send decides nothing but the choice among those.</summary>
static class RoomMessages
{
    static readonly ConcurrentDictionary<(Type, string), Handler[]> handlers = new();

    sealed record Handler(MethodInvoker Invoker, Type[] Parameters, bool WantsInfo)
    {
        public bool Takes(object?[] arguments)
        {
            if (arguments.Length != Parameters.Length) return false;
            for (var i = 0; i < arguments.Length; i++)
            {
                var fits = arguments[i] is { } argument
                    ? Parameters[i].IsInstanceOfType(argument)
                    : !Parameters[i].IsValueType || Nullable.GetUnderlyingType(Parameters[i]) is not null;
                if (!fits) return false;
            }
            return true;
        }

        public void Call(Component target, object?[] arguments, MessageInfo info)
        {
            if (WantsInfo) arguments = [.. arguments, info];
            Invoker.Invoke(target, arguments.AsSpan());
        }
    }

    /// <summary>Runs the method on every component of the object that has a fitting one; a throw is logged and stops none of the others.</summary>
    public static void Deliver(NetView view, string method, object?[] arguments, MessageInfo info)
    {
        var heard = false;
        foreach (var component in view.Object.GetAll<Component>())
        {
            if (Array.Find(Find(component.GetType(), method), handler => handler.Takes(arguments)) is not { } fitting) continue;
            heard = true;
            try { fitting.Call(component, arguments, info); }
            catch (Exception e) { Log.Exception(e is TargetInvocationException { InnerException: { } inner } ? inner : e); }
        }
        if (heard) return;
        var types = string.Join(", ", arguments.Select(static argument => argument?.GetType().Name ?? "none"));
        Log.Warning($"Room: '{view.Object.Name}' ({view.ViewId}) takes no \"{method}\"({types}) from {info.Sender}.");
    }

    static Handler[] Find(Type type, string method)
    {
        // Names come from other clients: only those that mean something may stay in the table.
        if (handlers.TryGetValue((type, method), out var found)) return found;
        found = Collect(type, method);
        return found.Length == 0 ? found : handlers[(type, method)] = found;
    }

    /// <summary>The class's own methods come before those that it inherits.</summary>
    static Handler[] Collect(Type type, string name)
    {
        var found = new List<Handler>();
        for (var at = type; at is not null && at != typeof(Component); at = at.BaseType)
            foreach (var method in at.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (method.Name != name || !method.IsDefined(typeof(RoomMessageAttribute), inherit: true)) continue;
                var parameters = Array.ConvertAll(method.GetParameters(), static parameter => parameter.ParameterType);
                var wantsInfo = parameters.Length > 0 && parameters[^1] == typeof(MessageInfo);
                found.Add(new Handler(MethodInvoker.Create(method), wantsInfo ? parameters[..^1] : parameters, wantsInfo));
            }
        return [.. found];
    }
}
