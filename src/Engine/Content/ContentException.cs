namespace Engine;

/// <summary>A content file is missing or can't be read at all.</summary>
public sealed class ContentException(ContentFault fault, Exception? inner = null)
    : Exception(fault.ToString(), inner)
{
    public ContentFault Fault { get; } = fault;
}
