using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The time of day over a map, chosen by the skybox number in its file.</summary>
/// <param name="Sun">The colour of full sun light.</param>
/// <param name="Intensity">1 in the day; the rest is moonlight.</param>
/// <param name="Horizon">The sky, and what far things fade into.</param>
public sealed record Sky(Color Sun, float Intensity, Color Horizon, float FogDensity) : IAsset;
