namespace Engine;

/// <summary>
/// Marks a method that no code calls, only content: an event handler in a layout, or an animation event. The content
/// check reports marked methods that no content names.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CalledByContentAttribute : Attribute;
