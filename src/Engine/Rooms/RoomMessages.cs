using System.Collections.Concurrent;
using System.Reflection;
using Vantor.Rooms;

namespace Vantor.Engine;

/// <summary>Finds and calls the methods that other clients may call. What they send decides nothing but the choice among those.</summary>
public static class RoomMessages
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, Handler[]>> tables = new();

    /// <param name="MayMiss">By parameter: it takes none, too.</param>
    sealed record Handler(From From, MethodInvoker Invoker, Type[] Parameters, bool[] MayMiss, bool WantsInfo)
    {
        public bool Admits(Player? sender, object target) => sender is { IsLocal: true } || From switch
        {
            From.Anyone => true,
            From.Master => sender is not null && sender == Net.Client.Master,
            _ => sender is not null && sender == (target as Component)?.Object.Get<NetView>()?.Owner,
        };

        public bool Takes(object?[] arguments)
        {
            if (arguments.Length != Parameters.Length) return false;
            for (var i = 0; i < arguments.Length; i++)
            {
                if (arguments[i] is { } argument ? !Parameters[i].IsInstanceOfType(argument) : !MayMiss[i]) return false;
            }
            return true;
        }

        public void Call(object target, object?[] arguments, MessageInfo info)
        {
            if (WantsInfo) arguments = [.. arguments, info];
            Invoker.Invoke(target, arguments.AsSpan());
        }
    }

    /// <summary>
    /// Runs the target's marked method of that name, unless its mark refuses the sender; false if it has none that takes the arguments. What it throws
    /// is logged.
    /// </summary>
    public static bool Call(object target, string method, object?[] arguments, MessageInfo info)
    {
        if (Array.Find(Find(target.GetType(), method), handler => handler.Takes(arguments)) is not { } fitting) return false;
        if (!fitting.Admits(info.Sender, target))
        {
            Net.Complain($"Room: \"{method}\" from {info.Sender} is refused: only the {fitting.From} may send it.");
            return true;
        }
        try { fitting.Call(target, arguments, info); }
        catch (Exception e) { Log.Exception(e); }
        return true;
    }

    /// <summary>Runs the method on every component of the object that has a fitting one.</summary>
    internal static void Deliver(NetView view, string method, object?[] arguments, MessageInfo info)
    {
        var heard = false;
        foreach (var component in view.Object.GetAll<Component>())
            if (component.IsAlive) heard |= Call(component, method, arguments, info);
        if (heard) return;
        var types = string.Join(", ", arguments.Select(static argument => argument?.GetType().Name ?? "none"));
        Net.Complain($"Room: '{view.Object.Name}' ({view.ViewId}) takes no \"{method}\"({types}) from {info.Sender}.");
    }

    static Handler[] Find(Type type, string method) => tables.GetOrAdd(type, static type => Collect(type)).GetValueOrDefault(method) ?? [];

    /// <summary>The class's own methods come before those that it inherits.</summary>
    static Dictionary<string, Handler[]> Collect(Type type)
    {
        var found = new List<(string Name, Handler Handler)>();
        var declared = new NullabilityInfoContext();
        foreach (var method in Declared.Methods(type))
        {
            if (method.GetCustomAttribute<RoomMessageAttribute>() is not { } mark) continue;
            var parameters = Array.ConvertAll(method.GetParameters(), static parameter => parameter.ParameterType);
            var wantsInfo = parameters.Length > 0 && parameters[^1] == typeof(MessageInfo);
            var mayMiss = Array.ConvertAll(method.GetParameters(), parameter => declared.Create(parameter).WriteState != NullabilityState.NotNull);
            found.Add((method.Name, new Handler(mark.From, MethodInvoker.Create(method), wantsInfo ? parameters[..^1] : parameters, mayMiss, wantsInfo)));
        }
        return found.GroupBy(static entry => entry.Name, static entry => entry.Handler)
            .ToDictionary(static group => group.Key, static group => group.ToArray());
    }
}
