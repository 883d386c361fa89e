/*
 * Holds whole numbers that are read and set by index, each with its own range. Capture copies the
 * values into the message, and Show takes those of the newer state without blending.
 */
namespace KNet;

/// <summary>Replicates a few whole numbers, such as scores.</summary>
public sealed class SyncIntVarComponent : SyncComponent<SyncIntVarComponent.SyncIntVarMessage>
{
    [Authored]
    private List<Var> _vars = [];

    public sealed class Var
    {
        [Authored]
        public int value;

        [Authored]
        public int minValue;

        [Authored]
        public int maxValue;
    }

    /// <summary>
    /// This is the list itself, so changes made through it are captured and sent.
    /// </summary>
    public List<Var> Vars => _vars;

    public int GetValue(int var) => SyncVars.Has(_vars, var) ? _vars[var].value : 0;

    public void SetValue(int var, int value)
    {
        if (SyncVars.Has(_vars, var))
            _vars[var].value = value;
    }

    /// <summary>
    /// For an index that SyncVars.Has rejects, nothing happens: GetValue gives 0, and SetValue
    /// ignores the 1.
    /// </summary>
    public void IncreaseValue(int var) => SetValue(var, GetValue(var) + 1);

    /// <summary>
    /// The maximum isn't part of the message, but List uses it to write and read, so server and
    /// clients must set the same one.
    /// </summary>
    public void OverrideMaxValuesTo(int value)
    {
        foreach (Var var in _vars)
            var.maxValue = value;
    }

    /// <summary>Updates <paramref name="cached"/> to the current value. Returns whether it has changed.</summary>
    public bool UpdateCachedValue(int index, ref int cached)
    {
        // A rejected index gives 0 here, so a cached 5 would become 0 and count as a change.
        int value = GetValue(index);
        if (value == cached)
            return false;
        cached = value;
        return true;
    }

    protected override void Capture(SyncIntVarMessage live)
    {
        for (int i = 0; i < _vars.Count; i++)
            live.vars[i] = _vars[i].value;
    }

    protected override void Show(SyncIntVarMessage from, SyncIntVarMessage to, float t)
    {
        for (int i = 0; i < _vars.Count; i++)
            _vars[i].value = to.vars[i];
    }

    public sealed class SyncIntVarMessage() : AbstractSyncMessage(MessageType.SyncIntVar)
    {
        public readonly int[] vars = new int[SyncVars.MAX_VARS_COUNT];

        public override void List(Fields f)
        {
            List<Var> ranges = ((SyncIntVarComponent)owner!)._vars;
            for (int i = 0; i < ranges.Count; i++)
                f.Int(ref vars[i], ranges[i].minValue, ranges[i].maxValue);
        }
    }
}
