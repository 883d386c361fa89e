/*
 * Holds numbers that are read and set by index, each with its own range and number of fraction
 * bits. Capture copies the values into the message, and Show writes interpolated ones back. Only
 * values are sent, so server and clients need the same count and ranges, or List would read the
 * stream differently from how it was written.
 */
namespace KNet;

/// <summary>Replicates a few numbers.</summary>
public sealed class SyncFloatVarComponent : SyncComponent<SyncFloatVarComponent.SyncFloatVarMessage>
{
    private const float Precision = 0.01f;

    [Authored]
    private List<Var> _vars = [];

    public sealed class Var
    {
        [Authored]
        public float value;

        [Authored]
        public int fracBits;

        [Authored]
        public int minValue;

        [Authored]
        public int maxValue;
    }

    public float GetValue(int var) => SyncVars.Has(_vars, var) ? _vars[var].value : 0;

    public void SetValue(int var, float value)
    {
        if (SyncVars.Has(_vars, var))
            _vars[var].value = value;
    }

    /// <summary>
    /// The casts cut the bounds towards zero: -2.5 to 2.5 becomes -2 to 2.
    /// </summary>
    public static Var SetupVar(float minValue, float maxValue, int fracBits, float value) =>
        new()
        {
            value = value,
            fracBits = fracBits,
            minValue = (int)minValue,
            maxValue = (int)maxValue,
        };

    /// <summary>Sets the ranges of the first three variables, so that they can store a position in the level.</summary>
    public void SetupToContainWorldPosition(int fracBits)
    {
        // The loop below assigns by index, so the three entries must exist first.
        while (_vars.Count < 3)
            _vars.Add(new());
        // The range is twice the world's bounds: -500 to 500 would give -1000 to 1000.
        Vector3 min = 2 * NetworkEnviroment.Settings.MinWorldBoundary.ToVector(),
            max = 2 * NetworkEnviroment.Settings.MaxWorldBoundary.ToVector();
        // Replaces the entries, so their old values are lost and start again at 0. Any further
        // variables stay as they are.
        for (int i = 0; i < 3; i++)
            _vars[i] = SetupVar(min[i], max[i], fracBits, 0);
    }

    protected override void Capture(SyncFloatVarMessage live)
    {
        for (int i = 0; i < _vars.Count; i++)
            live.vars[i] = _vars[i].value;
    }

    protected override void Show(SyncFloatVarMessage from, SyncFloatVarMessage to, float t)
    {
        for (int i = 0; i < _vars.Count; i++)
            _vars[i].value = Ease.Lerp(from.vars[i], to.vars[i], t);
    }

    public sealed class SyncFloatVarMessage() : AbstractSyncMessage(MessageType.SyncFloatVar)
    {
        public readonly float[] vars = new float[SyncVars.MAX_VARS_COUNT];

        public override void List(Fields f)
        {
            List<Var> ranges = ((SyncFloatVarComponent)owner!)._vars;
            for (int i = 0; i < ranges.Count; i++)
                f.Float(ref vars[i], ranges[i].fracBits, ranges[i].minValue, ranges[i].maxValue, Precision);
        }
    }
}
