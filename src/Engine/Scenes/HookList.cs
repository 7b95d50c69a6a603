namespace Vantor.Engine;

/// <summary>
/// The running components that override one hook, in order of creation. What joins during a pass waits for the next one;
/// what leaves during a pass is not called any more.
/// </summary>
sealed class HookList(Action<Component> call)
{
    readonly List<Component?> members = [];
    readonly List<Component> joining = [];
    bool passing;
    bool gaps;

    public void Add(Component component)
    {
        if (passing) joining.Add(component);
        else Insert(component);
    }

    public void Remove(Component component)
    {
        if (joining.Remove(component)) return;
        var at = IndexOf(component);
        if (at < 0) return;
        if (passing) gaps = true;
        if (passing) members[at] = null;
        else members.RemoveAt(at);
    }

    public void Pass()
    {
        passing = true;
        var i = 0;
        while (i < members.Count)
        {
            try
            {
                for (; i < members.Count; i++)
                    if (members[i] is { } component) call(component);
            }
            catch (Exception e)
            {
                Log.Exception(e);
                i++;
            }
        }
        passing = false;
        if (gaps) members.RemoveAll(member => member is null);
        gaps = false;
        foreach (var component in joining) Insert(component);
        joining.Clear();
    }

    void Insert(Component component)
    {
        var at = members.Count;
        while (at > 0 && members[at - 1]!.order > component.order) at--;
        members.Insert(at, component);
    }

    int IndexOf(Component component)
    {
        // Gaps have no order to compare, so a pass in progress looks through everything.
        if (gaps) return members.IndexOf(component);
        int low = 0, high = members.Count - 1;
        while (low <= high)
        {
            var middle = (low + high) / 2;
            var order = members[middle]!.order;
            if (order == component.order) return middle;
            if (order < component.order) low = middle + 1;
            else high = middle - 1;
        }
        return -1;
    }
}
