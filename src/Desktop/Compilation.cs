using System.Reflection;
using System.Runtime.CompilerServices;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Desktop;

/// <summary>
/// Compiles the game while the player looks at the menu. Otherwise each method is compiled in the frame that first calls it, and the
/// picture of his first battle stops again and again. Generic methods are left out: for which types they are needed only shows when they
/// are called.
/// </summary>
static class Compilation
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>A type of each library that takes part in a frame.</summary>
    static readonly Type[] libraries = [typeof(Jitter2.World), typeof(Runtime), typeof(RoomClient), typeof(Zolt), typeof(GameContent)];

    /// <summary>Listens to <see cref="Scenes.Loaded"/>: any earlier it would keep the menu waiting.</summary>
    public static void Begin(string scene)
    {
        Scenes.Loaded -= Begin;
        Runtime.Beside(static () => libraries.Sum(static one => one.Assembly.GetTypes().Sum(Compile)), static count => Log.Info($"{count} methods are compiled."));
    }

    static int Compile(Type type)
    {
        if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate))) return 0;
        var methods = type.GetMembers(Own).OfType<MethodBase>().Where(static one => one is { IsAbstract: false, ContainsGenericParameters: false }).ToArray();
        foreach (var method in methods) RuntimeHelpers.PrepareMethod(method.MethodHandle);
        return methods.Length;
    }
}
