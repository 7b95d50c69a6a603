using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Vantor.Engine;

/// <summary>A pair of shaders on the graphics card with its settings by name.</summary>
sealed unsafe class ShaderProgram
{
    readonly Dictionary<string, int> places = [];
    readonly uint id;

    public ShaderProgram(string vertex, string fragment)
    {
        fixed (byte* v = Zero(vertex), f = Zero(fragment)) id = Rlgl.LoadShaderCode((sbyte*)v, (sbyte*)f);
    }

    public void Use() => Rlgl.EnableShader(id);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float, 1);
    public void Set(string name, int value) => Set(name, &value, ShaderUniformDataType.Int, 1);
    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2, 1);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3, 1);
    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4, 1);
    public void Set(string name, Color value) => Set(name, &value, ShaderUniformDataType.Vec4, 1);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* data = values) Set(name, data, ShaderUniformDataType.Vec4, values.Length);
    }

    /// <summary>
    /// Ours multiply a row from the left, the card's a column from the right; the library hands over the other way round.
    /// </summary>
    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(Place(name), Matrix4x4.Transpose(value));

    void Set(string name, void* value, ShaderUniformDataType type, int count) => Rlgl.SetUniform(Place(name), value, (int)type, count);

    int Place(string name)
    {
        if (places.TryGetValue(name, out var place)) return place;
        fixed (byte* text = Zero(name)) return places[name] = Rlgl.GetLocationUniform(id, (sbyte*)text);
    }

    static byte[] Zero(string text) => Encoding.ASCII.GetBytes(text + "\0");
}
