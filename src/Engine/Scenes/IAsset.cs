namespace Vantor.Engine;

/// <summary>Something that copies of an object share instead of getting their own: a texture, a table's record, a template.</summary>
public interface IAsset;
