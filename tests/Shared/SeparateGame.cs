using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.Loader;

namespace Vantor;

/// <summary>
/// The game once more in this process, with services of its own: all our assemblies but that of the rooms are loaded again, this test's too.
/// What it is asked is written here as a static lambda and runs over there, so only the framework's types and those of the rooms can go in and out.
/// </summary>
sealed class SeparateGame : IDisposable
{
    /// <summary>Those that are over. Each is played again by whoever needs one next: to load and compile a game takes longer than many tests.</summary>
    static readonly ConcurrentStack<Assembly> over = [];

    readonly Assembly tests;
    bool ended;

    public SeparateGame() => tests = over.TryPop(out var played) ? played : new Context().LoadFromAssemblyPath(typeof(SeparateGame).Assembly.Location);

    public void Do(Action action) => Own(action)();
    public void Do<T>(Action<T> action, T argument) => Own(action)(argument);
    public T Ask<T>(Func<T> question) => Own(question)();
    public T Ask<TIn, T>(Func<TIn, T> question, TIn argument) => Own(question)(argument);

    /// <summary>The same method in the other game's copy of this assembly.</summary>
    T Own<T>(T here) where T : Delegate
    {
        if (here.Target?.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Length > 0)
            throw new ArgumentException("Only a static lambda can run in another game.");
        var method = tests.ManifestModule.ResolveMethod(here.Method.MetadataToken) as MethodInfo
            ?? throw new MissingMethodException(here.Method.Name);
        var target = here.Target is null || method.DeclaringType is not { } type ? null : Activator.CreateInstance(type, nonPublic: true);
        return method.CreateDelegate<T>(target);
    }

    public void Dispose()
    {
        if (ended) return;
        ended = true;
        Do(static () => Engine.Runtime.Stop());
        over.Push(tests);
    }

    /// <summary>It stays until the process ends: the runtime has crashed while it unloaded one and others played on.</summary>
    sealed class Context() : AssemblyLoadContext("another game")
    {
        readonly string folder = Path.GetDirectoryName(typeof(SeparateGame).Assembly.Location) ?? "";

        /// <summary>Libraries hold nothing of ours, and the rooms' nothing static that a game changes, so one copy of them serves all games.</summary>
        protected override Assembly? Load(AssemblyName name) =>
            name.Name?.StartsWith("Vantor.") == true && name.Name != "Vantor.Rooms" ? LoadFromAssemblyPath(Path.Combine(folder, name.Name + ".dll")) : null;
    }
}
