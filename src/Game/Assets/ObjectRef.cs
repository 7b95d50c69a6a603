namespace Vantor.Game;

/// <summary>An asset by its path. It is looked up when it is first needed, and again as long as it has not arrived.</summary>
public class ObjectRef(string path = "") : IEquatable<ObjectRef>
{
    object? _go;

    /// <summary>Folders, name and ending; empty for a reference that points nowhere.</summary>
    public string path = path;

    /// <summary>The file's name without folders and ending.</summary>
    public string name => Path.GetFileNameWithoutExtension(path);

    protected T? Resolve<T>() where T : class
    {
        if (_go is null && path.Length > 0) _go = Zolt.LoadAssetAtPath<T>(path);
        return _go as T;
    }

    protected void Set(object asset) => _go = asset;

    public static bool operator true(ObjectRef? reference) => reference is { path.Length: > 0 };
    public static bool operator false(ObjectRef? reference) => reference is not { path.Length: > 0 };
    public static bool operator ==(ObjectRef? a, ObjectRef? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(ObjectRef? a, ObjectRef? b) => !(a == b);
    public bool Equals(ObjectRef? other) => other is not null && path == other.path;
    public override bool Equals(object? other) => Equals(other as ObjectRef);
    public override int GetHashCode() => path.GetHashCode();
}
