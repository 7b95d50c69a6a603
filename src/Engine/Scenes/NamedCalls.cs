using System.Reflection;

namespace Vantor.Engine;

/// <summary>
/// Calls the methods of components by their own name, or by those that a <see cref="HearsAttribute"/> gives them. The tables are made once for each
/// name and class.
/// </summary>
static class NamedCalls
{
    static readonly Dictionary<Type, ILookup<string, MethodInfo>> methods = [];
    static readonly Dictionary<string, Dictionary<Type, Receiver[]>> tables = [];

    sealed record Receiver(MethodInvoker Invoker, Type? Parameter, object? Missing)
    {
        public bool Takes(object? argument) => Parameter is null || argument is null || Parameter.IsInstanceOfType(argument);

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
        var table = TableOf(message);
        var components = to.components;
        for (var i = 0; i < components.Count; i++)
            if (!components[i].destroyed) heard |= Call(components[i], message, Find(table, components[i], message), argument);
        return heard;
    }

    /// <summary>
    /// Tells every component of every active object. The receivers are settled before the first call; false if there are none.
    /// </summary>
    public static bool DeliverToAll(string message, object? argument)
    {
        List<Component>? listeners = null;
        var table = TableOf(message);
        foreach (var component in World.Components)
        {
            if (component.destroyed || !component.Object.Live) continue;
            if (Find(table, component, message).Length > 0) (listeners ??= []).Add(component);
        }
        foreach (var listener in listeners ?? [])
            if (!listener.destroyed) Call(listener, message, Find(table, listener, message), argument);
        return listeners is not null;
    }

    /// <summary>Calls the method if the component has one; a throw inside it is logged and goes no further.</summary>
    public static bool Call(Component target, string message, object? argument) =>
        Call(target, message, Find(TableOf(message), target, message), argument);

    public static bool Has(Component target, string message) => Find(TableOf(message), target, message).Length > 0;

    static bool Call(Component target, string message, Receiver[] forms, object? argument)
    {
        if (forms.Length == 0) return false;
        try
        {
            foreach (var form in forms)
            {
                if (!form.Takes(argument)) continue;
                form.Invoke(target, argument);
                return true;
            }
            Log.Error($"{target.GetType().Name}.{message} takes no {argument!.GetType().Name}.");
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
        return true;
    }

    static Dictionary<Type, Receiver[]> TableOf(string message) => tables.TryGetValue(message, out var table) ? table : tables[message] = [];

    static Receiver[] Find(Dictionary<Type, Receiver[]> table, Component component, string message)
    {
        var type = component.GetType();
        return table.TryGetValue(type, out var forms) ? forms : table[type] = Collect(type, message);
    }

    /// <summary>The nearest class that has the method decides; among its forms one with a parameter comes first.</summary>
    static Receiver[] Collect(Type type, string message)
    {
        if (!methods.TryGetValue(type, out var named)) methods[type] = named = ByName(type);
        var nearest = named[message]
            .Where(method => !method.IsGenericMethod && method.GetParameters().Length <= 1)
            .GroupBy(method => method.DeclaringType)
            .FirstOrDefault();
        if (nearest is null) return [];
        return [.. nearest.Select(ReceiverOf).OrderBy(receiver => receiver.Parameter is null)];
    }

    static ILookup<string, MethodInfo> ByName(Type type) => Declared.Methods(type)
        .SelectMany(method => NamesOf(method).Select(name => (name, method)))
        .ToLookup(entry => entry.name, entry => entry.method);

    static IEnumerable<string> NamesOf(MethodInfo method) =>
        method.GetCustomAttribute<HearsAttribute>() is { } mark ? mark.Messages.Append(method.Name).Distinct() : [method.Name];

    static Receiver ReceiverOf(MethodInfo method)
    {
        var parameter = method.GetParameters().FirstOrDefault();
        return new Receiver(MethodInvoker.Create(method), parameter?.ParameterType, parameter is null ? null : MissingOf(parameter));
    }

    /// <summary>What a parameter reads when the message came without an argument.</summary>
    static object? MissingOf(ParameterInfo parameter)
    {
        if (parameter.HasDefaultValue && parameter.DefaultValue is not null) return parameter.DefaultValue;
        return parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType) : null;
    }
}
