namespace Vantor.Engine;

/// <summary>A text or a table as it stands in a bundle.</summary>
public sealed class TextAsset(string name, byte[] bytes) : IAsset
{
    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;
    public string Text { get; } = System.Text.Encoding.UTF8.GetString(bytes);
}
