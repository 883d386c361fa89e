namespace Engine;

/// <summary>
/// Components with a lower number have their step, frame and start hooks called earlier. The default is 0.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HookOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
