namespace Engine;

/// <summary>A clip and its weight in a blend.</summary>
internal readonly record struct ClipWeight(BoundClip Clip, float Share);
