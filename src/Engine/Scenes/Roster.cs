namespace Vantor.Engine;

/// <summary>The running components of one kind in no order. Leaving it takes no search, however many there are.</summary>
sealed class Roster<T> where T : Component
{
    readonly List<T> members = [];

    public void Add(T member)
    {
        member.listed = members.Count;
        members.Add(member);
    }

    /// <summary>The last one takes its place.</summary>
    public void Remove(T member)
    {
        var last = members[^1];
        members[member.listed] = last;
        last.listed = member.listed;
        members.RemoveAt(members.Count - 1);
    }

    public void Clear() => members.Clear();

    public List<T>.Enumerator GetEnumerator() => members.GetEnumerator();
}
