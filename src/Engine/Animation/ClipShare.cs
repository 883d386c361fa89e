namespace Engine;

/// <summary>A clip and its weight in a blend.</summary>
internal readonly record struct ClipShare(BoundClip Clip, float Share);
