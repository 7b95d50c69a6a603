namespace Vantor.Engine;

/// <summary>A text or a table as it stands in a bundle.</summary>
public sealed class TextAsset(byte[] bytes) : IAsset
{
    public byte[] Bytes { get; } = bytes;
    public string Text { get; } = System.Text.Encoding.UTF8.GetString(bytes);
}
