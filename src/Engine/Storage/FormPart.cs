namespace Vantor.Engine;

/// <summary>One part of a multipart form; one with a file name counts as a file.</summary>
public sealed record FormPart(string Name, byte[] Bytes, string FileName = "", string Type = "")
{
    public FormPart(string name, string text) : this(name, System.Text.Encoding.UTF8.GetBytes(text)) { }
}
