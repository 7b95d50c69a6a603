namespace Vantor.Content;

/// <summary>One downloadable file of pictures, sounds and drawings.</summary>
/// <param name="Name">What the game calls it; it takes the first whose name begins alike.</param>
/// <param name="Path">The file on the asset server.</param>
/// <param name="IsPackage">Loose assets; any other brings a template of its own name that is put into the world.</param>
/// <param name="IsAsync">Fetched when it is first needed, not while the game starts.</param>
/// <param name="Folders">The drawn content that it holds, by the beginning of its path.</param>
public sealed record BundleFile(string Name, string Path, string Tag, bool IsPackage, bool IsAsync, params string[] Folders);
