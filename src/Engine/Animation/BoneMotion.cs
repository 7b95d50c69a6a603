namespace Vantor.Engine;

/// <summary>What a clip does with one bone.</summary>
sealed record BoneMotion(string Bone, Curve? Angles, Curve? Position, Curve? Scale);
