namespace Engine;

/// <summary>
/// What content fills in and what a clone copies. In files the member goes by its own name without a leading "_".
/// Components name each such field or setting; assets and plain data count all their public ones anyway.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;
