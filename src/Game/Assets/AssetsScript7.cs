namespace Vantor.Game;

/// <summary>Further objects that rooms make by name.</summary>
public class AssetsScript7 : AssetBase;
