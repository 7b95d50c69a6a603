using System.Numerics;
using System.Runtime.CompilerServices;

namespace Vantor.Engine;

/// <summary>The triangles of a mesh, sorted into nested boxes so that a ray or a box meets only few of them.</summary>
sealed class TriangleTree : IAsset
{
    const int LeafSize = 4;
    const int DeepestByPlace = 40;       // below this a box is halved by count, so that no mesh grows a deeper tree than the stacks hold
    const int StackSize = 96;

    static readonly ConditionalWeakTable<Mesh, TriangleTree> known = [];

    readonly Triangle[] triangles;
    readonly int meshVersion;
    Node[] nodes = new Node[1];
    int nodeCount;

    /// <summary>An inner node's children stand at First and First + 1; a leaf holds Count triangles from First.</summary>
    struct Node
    {
        public Vector3 Min;
        public int First;
        public Vector3 Max;
        public int Count;

        /// <summary>As <see cref="Geometry.Entry"/> tells it.</summary>
        public readonly float Entry(Vector3 from, Vector3 inverse, float limit) => Geometry.Entry(Min, Max, from, inverse, limit);
    }

    public Bounds Bounds { get; }
    public int Count => triangles.Length;
    public Triangle this[int index] => triangles[index];

    /// <summary>The tree of a mesh as it is now. Copies of a collider share it.</summary>
    public static TriangleTree Of(Mesh mesh)
    {
        if (known.TryGetValue(mesh, out var tree) && tree.meshVersion == mesh.ShapeVersion) return tree;
        tree = new TriangleTree(mesh);
        known.AddOrUpdate(mesh, tree);
        return tree;
    }

    TriangleTree(Mesh mesh)
    {
        meshVersion = mesh.ShapeVersion;
        triangles = Read(mesh);
        Bounds = Bounds.None;
        if (triangles.Length == 0) return;

        var middles = new Vector3[triangles.Length];
        for (var i = 0; i < middles.Length; i++) middles[i] = triangles[i].Bounds.Center;
        nodes = new Node[Math.Max(1, triangles.Length)];
        nodeCount = 1;
        Build(0, 0, triangles.Length, middles, 0);
        Array.Resize(ref nodes, nodeCount);
        Bounds = new Bounds(nodes[0].Min, nodes[0].Max);
    }

    static Triangle[] Read(Mesh mesh)
    {
        if (!mesh.IsWhole) return [];
        var vertices = mesh.Vertices;
        var indexes = mesh.UsedTriangles;
        var found = new Triangle[indexes.Length / 3];
        var count = 0;
        for (var i = 0; i < indexes.Length; i += 3)
        {
            var triangle = new Triangle(vertices[indexes[i]], vertices[indexes[i + 1]], vertices[indexes[i + 2]]);
            if (!triangle.Flat) found[count++] = triangle;
        }
        return count == found.Length ? found : found[..count];
    }

    void Build(int at, int first, int count, Vector3[] middles, int depth)
    {
        if (count <= LeafSize)
        {
            var box = Bounds.None;
            for (var i = first; i < first + count; i++) box = box.With(triangles[i].Bounds);
            nodes[at] = new Node { Min = box.Min, Max = box.Max, First = first, Count = count };
            return;
        }
        var left = depth < DeepestByPlace ? Part(first, count, middles) : count / 2;
        if (left == 0 || left == count) left = count / 2;
        if (nodeCount + 2 > nodes.Length) Array.Resize(ref nodes, nodes.Length * 2);
        var child = nodeCount;
        nodeCount += 2;
        Build(child, first, left, middles, depth + 1);
        Build(child + 1, first + left, count - left, middles, depth + 1);
        nodes[at] = new Node
        {
            Min = Vector3.Min(nodes[child].Min, nodes[child + 1].Min),
            Max = Vector3.Max(nodes[child].Max, nodes[child + 1].Max),
            First = child,
        };
    }

    /// <summary>Brings what lies before the middle of the longest side to the front; returns how many those are.</summary>
    int Part(int first, int count, Vector3[] middles)
    {
        Vector3 least = middles[first], most = least;
        for (var i = first + 1; i < first + count; i++)
        {
            least = Vector3.Min(least, middles[i]);
            most = Vector3.Max(most, middles[i]);
        }
        var size = most - least;
        var axis = size.X > size.Y ? 0 : 1;
        if (size.Z >= size[axis]) axis = 2;
        var middle = (least[axis] + most[axis]) / 2;
        int low = first, high = first + count - 1;
        while (low <= high)
        {
            if (middles[low][axis] < middle)
            {
                low++;
                continue;
            }
            (middles[low], middles[high]) = (middles[high], middles[low]);
            (triangles[low], triangles[high]) = (triangles[high], triangles[low]);
            high--;
        }
        return low - first;
    }

    /// <summary>The nearest front that a ray meets, in lengths of its direction and before the given limit; -1 for none.</summary>
    public int Ray(Vector3 from, Vector3 direction, ref float limit)
    {
        if (triangles.Length == 0) return -1;
        var inverse = Geometry.Inverse(direction);
        Span<int> waiting = stackalloc int[StackSize];
        var found = -1;
        if (nodes[0].Entry(from, inverse, limit) == float.MaxValue) return -1;
        var depth = 0;
        waiting[depth++] = 0;
        while (depth > 0)
        {
            ref readonly var node = ref nodes[waiting[--depth]];
            if (node.Count > 0)
            {
                for (var i = node.First; i < node.First + node.Count; i++)
                {
                    if (!Geometry.RayMeetsTriangle(from, direction, triangles[i], out var distance) || distance > limit) continue;
                    (found, limit) = (i, distance);
                }
                continue;
            }
            // The nearer child goes on last and so comes off first: what it holds may rule out the other.
            int near = node.First, far = near + 1;
            float toNear = nodes[near].Entry(from, inverse, limit), toFar = nodes[far].Entry(from, inverse, limit);
            if (toFar < toNear) (near, far, toNear, toFar) = (far, near, toFar, toNear);
            if (toFar != float.MaxValue) waiting[depth++] = far;
            if (toNear != float.MaxValue) waiting[depth++] = near;
        }
        return found;
    }

    /// <summary>Writes the triangles whose own boxes touch the given one to a list, by their numbers.</summary>
    public void Touching(in Bounds box, List<int> found)
    {
        if (triangles.Length == 0) return;
        Span<int> waiting = stackalloc int[StackSize];
        var depth = 0;
        waiting[depth++] = 0;
        while (depth > 0)
        {
            ref readonly var node = ref nodes[waiting[--depth]];
            if (!box.Touches(new Bounds(node.Min, node.Max))) continue;
            if (node.Count == 0)
            {
                waiting[depth++] = node.First + 1;
                waiting[depth++] = node.First;
                continue;
            }
            for (var i = node.First; i < node.First + node.Count; i++)
                if (box.Touches(triangles[i].Bounds)) found.Add(i);
        }
    }

    /// <summary>The triangle that is nearest to a point, and the nearest point on it; -1 for an empty mesh.</summary>
    public int Closest(Vector3 point, out Vector3 nearest)
    {
        var (best, found) = (float.MaxValue, -1);
        nearest = point;
        if (triangles.Length == 0) return found;
        Span<int> waiting = stackalloc int[StackSize];
        var depth = 0;
        waiting[depth++] = 0;
        while (depth > 0)
        {
            ref readonly var node = ref nodes[waiting[--depth]];
            if (Away(node, point) >= best) continue;
            if (node.Count > 0)
            {
                for (var i = node.First; i < node.First + node.Count; i++)
                {
                    var on = Geometry.OnTriangle(point, triangles[i].A, triangles[i].B, triangles[i].C);
                    var distance = Vector3.DistanceSquared(point, on);
                    if (distance < best) (best, nearest, found) = (distance, on, i);
                }
                continue;
            }
            var leftIsNearer = Away(nodes[node.First], point) <= Away(nodes[node.First + 1], point);
            waiting[depth++] = leftIsNearer ? node.First + 1 : node.First;
            waiting[depth++] = leftIsNearer ? node.First : node.First + 1;
        }
        return found;

        static float Away(in Node node, Vector3 point) => Vector3.DistanceSquared(point, Vector3.Clamp(point, node.Min, node.Max));
    }
}
