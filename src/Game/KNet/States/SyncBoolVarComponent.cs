/*
 * Holds Boolean values that are read and set by index; Capture copies them into the message, and
 * Show copies the newer state back, whatever t is.
 */
namespace KNet;

/// <summary>Replicates a few Boolean variables.</summary>
public sealed class SyncBoolVarComponent : SyncComponent<SyncBoolVarComponent.SyncBoolVarMessage>
{
    [Authored]
    private List<bool> _vars = [];

    public int GetNumVars() => _vars.Count;

    /// <summary>
    /// An index that SyncVars.Has rejects reads as false, and SetValue ignores it.
    /// </summary>
    public bool GetValue(int var) => SyncVars.Has(_vars, var) && _vars[var];

    public void SetValue(int var, bool value)
    {
        if (SyncVars.Has(_vars, var))
            _vars[var] = value;
    }

    /// <summary>
    /// CopyTo throws if the list is longer than the array, so there can be at most MAX_VARS_COUNT
    /// variables.
    /// </summary>
    protected override void Capture(SyncBoolVarMessage live) => _vars.CopyTo(live.vars);

    protected override void Show(SyncBoolVarMessage from, SyncBoolVarMessage to, float t)
    {
        for (int i = 0; i < _vars.Count; i++)
            _vars[i] = to.vars[i];
    }

    public sealed class SyncBoolVarMessage() : AbstractSyncMessage(MessageType.SyncBoolVar)
    {
        public readonly bool[] vars = new bool[SyncVars.MAX_VARS_COUNT];

        public override void List(Fields f)
        {
            for (int i = 0; i < ((SyncBoolVarComponent)owner!)._vars.Count; i++)
                f.Bool(ref vars[i]);
        }
    }
}
