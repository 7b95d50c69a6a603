using Vantor.Content;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>What the servers are started with.</summary>
/// <param name="Folder">Where the players' progress is kept.</param>
public sealed record ServerOptions(Settings Settings, string Folder)
{
    /// <summary>The built content that the asset server hands out.</summary>
    public string Content { get; init; } = BuiltContent.Folder;

    /// <summary>The game's own tables, read once.</summary>
    public static Catalogue Tables { get; } = CatalogueTables.Read();

    public Catalogue Catalogue { get; init; } = Tables;
    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public Action<string> Log { get; init; } = Console.WriteLine;

    /// <summary>A program of its own, for several players, which ends on Ctrl+C. Inside the game that key belongs to the game.</summary>
    public bool Alone { get; init; }
}
