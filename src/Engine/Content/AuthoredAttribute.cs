namespace Engine;

/// <summary>
/// Marks a member that content files set and clones copy. In files it has its own name without a leading "_".
/// Components need it on each such member; assets and plain data include all public ones anyway.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;
