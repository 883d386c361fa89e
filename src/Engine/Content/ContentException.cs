namespace Engine;

/// <summary>A file of the content folder that is missing or can't be read at all.</summary>
public sealed class ContentException(ContentFault fault, Exception? inner = null)
    : Exception(fault.ToString(), inner)
{
    public ContentFault Fault { get; } = fault;
}
