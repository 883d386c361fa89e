namespace Engine;

/// <summary>An animation event: calls a method of the components on the animated object.</summary>
public sealed class ClipEvent
{
    /// <summary>Time as a fraction of the clip's length.</summary>
    public float At { get; set; }

    public string Call { get; set; } = "";

    public int Value { get; set; }
}
