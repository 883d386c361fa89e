namespace Engine;

/// <summary>Instances that are drawn with one call, of which <paramref name="like"/> is the template.</summary>
internal sealed class DrawBatch(DrawCall like)
{
    public readonly DrawCall Call = like;

    public Instance[] Instances = new Instance[4];
    public int Count;

    /// <summary>The draw list pass that filled it last.</summary>
    public int Pass;

    public ref Instance Add()
    {
        if (Count == Instances.Length)
            Array.Resize(ref Instances, Count * 2);
        return ref Instances[Count++];
    }

    public bool Fits(in DrawCall call) =>
        Call.Part == call.Part
        && Call.Lamps == call.Lamps
        && Call.Moves == call.Moves
        && Call.ShaderKind == call.ShaderKind;
}
