namespace Engine;

/// <summary>A clip and how much of it shows.</summary>
internal readonly record struct ClipShare(BoundClip Clip, float Share);
