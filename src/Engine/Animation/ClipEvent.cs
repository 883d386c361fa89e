namespace Engine;

/// <summary>Calls a method of the components on the animated object.</summary>
public sealed class ClipEvent
{
    /// <summary>Part of the clip's length, 0 to 1.</summary>
    public float At { get; set; }

    public string Call { get; set; } = "";

    public int Value { get; set; }
}
