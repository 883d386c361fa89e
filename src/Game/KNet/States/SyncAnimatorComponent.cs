/*
 * Copies animator parameters into fixed arrays of the message and back, matched by their index in
 * the three authored lists. Capture fills the arrays, List gives each value its range and part
 * number, and Show sets the values on the animator. List and GetSyncPartsCount must agree on the
 * layout of the parts: floats first, then ints, then one part for the Booleans.
 */
namespace KNet;

/// <summary>
/// Replicates parameters of the animator. Clients confirm each number separately, and Boolean parameters all together.
/// </summary>
public sealed class SyncAnimatorComponent : SyncComponent<SyncAnimatorComponent.SyncAnimatorMessage>
{
    /// <summary>The maximum number of parameters of each type.</summary>
    private const int MAX_PARAMS_COUNT = 15;

    /// <summary>
    /// The order matters, because an entry's index is its place in the message's array and decides
    /// its part number. An entry beyond MAX_PARAMS_COUNT would be outside the array, and Capture
    /// would throw. The same holds for the two lists below.
    /// </summary>
    [Authored]
    private List<FloatParameter> _floatParameters = [];

    [Authored]
    private List<IntParameter> _intParameters = [];

    [Authored]
    private List<BoolParameter> _boolParameters = [];

    private Animator _animator = null!;

    public sealed class FloatParameter
    {
        public AnimatorParameter param;
        public int minValue;
        public int maxValue = 1;
        public int fracBits = 6;
        public float diffPrecision = 0.01f;
    }

    public sealed class IntParameter
    {
        public AnimatorParameter param;
        public int minValue;
        public int maxValue = 10;
    }

    public sealed class BoolParameter
    {
        public AnimatorParameter param;
    }

    /// <summary>
    /// With 2 floats and 3 ints this is 6: parts 0 and 1 are the floats, 2 to 4 the ints, and 5 the
    /// Booleans, which keep their part even if there are none.
    /// </summary>
    public override int GetSyncPartsCount() => _floatParameters.Count + _intParameters.Count + 1;

    protected override void OnAwaked()
    {
        _animator = Object.Get<Animator>()!;
        if (_animator.Exists() && NetworkEnviroment.IsClientBehaviour(NetworkIdentity))
            _animator.AppliesRootMotion = false;
    }

    protected override void Capture(SyncAnimatorMessage live)
    {
        for (int i = 0; i < _floatParameters.Count; i++)
            live.floatParameters[i] = _animator.GetFloat(_floatParameters[i].param.Id);
        for (int i = 0; i < _intParameters.Count; i++)
            live.intParameters[i] = _animator.GetInt(_intParameters[i].param.Id);
        for (int i = 0; i < _boolParameters.Count; i++)
            live.boolParameters[i] = _animator.GetBool(_boolParameters[i].param.Id);
    }

    protected override void Show(SyncAnimatorMessage from, SyncAnimatorMessage to, float t)
    {
        for (int i = 0; i < _floatParameters.Count; i++)
            _animator.Set(
                _floatParameters[i].param.Id,
                Ease.Lerp(from.floatParameters[i], to.floatParameters[i], t)
            );
        // Ints and Booleans aren't blended: they take the newer state's value whatever t is.
        for (int i = 0; i < _intParameters.Count; i++)
            _animator.Set(_intParameters[i].param.Id, to.intParameters[i]);
        for (int i = 0; i < _boolParameters.Count; i++)
            _animator.Set(_boolParameters[i].param.Id, to.boolParameters[i]);
    }

    public sealed class SyncAnimatorMessage() : AbstractSyncMessage(MessageType.SyncAnimator)
    {
        /// <summary>
        /// The arrays have the maximum length because a message is created before its owner is set,
        /// so the real counts aren't known yet.
        /// </summary>
        public readonly float[] floatParameters = new float[MAX_PARAMS_COUNT];
        public readonly int[] intParameters = new int[MAX_PARAMS_COUNT];
        public readonly bool[] boolParameters = new bool[MAX_PARAMS_COUNT];

        public override void List(Fields f)
        {
            SyncAnimatorComponent o = (SyncAnimatorComponent)owner!;
            int part = 0;
            // The part number goes up even when f.Part returns false, so int i is part
            // _floatParameters.Count + i whichever parts are skipped. The pattern "is var p"
            // always matches and only names the entry.
            for (int i = 0; i < o._floatParameters.Count; i++)
                if (f.Part(part++) && o._floatParameters[i] is var p)
                    f.Float(ref floatParameters[i], p.fracBits, p.minValue, p.maxValue, p.diffPrecision);
            for (int i = 0; i < o._intParameters.Count; i++)
                if (f.Part(part++) && o._intParameters[i] is var p)
                    f.Int(ref intParameters[i], p.minValue, p.maxValue);
            // Here part equals the number of floats and ints, which is the last index that
            // GetSyncPartsCount allows for.
            if (!f.Part(part))
                return;
            for (int i = 0; i < o._boolParameters.Count; i++)
                f.Bool(ref boolParameters[i]);
        }
    }
}
