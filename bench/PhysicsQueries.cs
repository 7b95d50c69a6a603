using System.Numerics;
using BenchmarkDotNet.Attributes;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>Questions asked of a hilly world of 53,000 triangles.</summary>
[MemoryDiagnoser]
public class PhysicsQueries
{
    const int Places = 1024;

    readonly Vector3[] places = new Vector3[Places], directions = new Vector3[Places];
    readonly Collider[] found = new Collider[16];
    MeshCollider ground = new();
    int next;

    [GlobalSetup]
    public void Build()
    {
        Runtime.Start(headless: true);
        ground = Hills.Build();
        var random = new Random(1);
        for (var i = 0; i < Places; i++)
        {
            places[i] = new Vector3(random.NextSingle() * Hills.Size, 7, random.NextSingle() * Hills.Size);
            directions[i] = new Vector3(random.NextSingle() - 0.5f, 0.05f * (random.NextSingle() - 0.5f), random.NextSingle() - 0.5f);
        }
    }

    [Benchmark]
    public bool Ray() => Physics.Ray(places[++next % Places], directions[next % Places], out _);

    [Benchmark]
    public int Overlap() => Physics.Overlap(places[++next % Places], 3, found);

    /// <summary>A destroyed block: the mesh is given again and the next question meets its new shape.</summary>
    [Benchmark]
    public bool NewMesh()
    {
        ground.Mesh!.Triangles = ground.Mesh.Triangles;
        ground.Mesh = ground.Mesh;
        return Ray();
    }
}
