namespace Game;

/// <summary>A statistic with multipliers and addends, each stored under the object that applies it.</summary>
public sealed class ModifiedValue
{
    private bool _inited;
    private float _internalBaseValue;
    private float _currentValue = 1;
    private readonly Dictionary<object, float> multipliers = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<object, float> adders = new(ReferenceEqualityComparer.Instance);
    private readonly List<KeyValuePair<object, float>> setters = [];

    public ModifiedValue() { }

    public ModifiedValue(float baseValue) => SetBaseValue(baseValue);

    public void SetBaseValue(float baseValue)
    {
        _internalBaseValue = baseValue;
        _inited = true;
        Recalculate();
    }

    /// <summary>The first call sets the base value if there is none; later calls ignore the argument.</summary>
    public float Get(float baseValue)
    {
        if (!_inited)
            SetBaseValue(baseValue);
        return _currentValue;
    }

    public float GetWithInternalBaseValue() => _currentValue;

    public void Multiply(object caller, float value)
    {
        multipliers[caller] = value;
        Recalculate();
    }

    public void Add(object caller, float value)
    {
        adders[caller] = value;
        Recalculate();
    }

    /// <summary>The last override replaces the calculated value.</summary>
    public void Override(object caller, float value)
    {
        RemoveSetter(caller);
        setters.Add(new(caller, value));
        Recalculate();
    }

    public void DropMultiply(object caller)
    {
        multipliers.Remove(caller);
        Recalculate();
    }

    public void DropAdd(object caller)
    {
        adders.Remove(caller);
        Recalculate();
    }

    public void DropOverride(object caller)
    {
        RemoveSetter(caller);
        Recalculate();
    }

    public void DropAllMods(object caller)
    {
        multipliers.Remove(caller);
        adders.Remove(caller);
        RemoveSetter(caller);
        Recalculate();
    }

    private void RemoveSetter(object caller) => setters.RemoveAll(s => ReferenceEquals(s.Key, caller));

    private void Recalculate()
    {
        if (setters.Count > 0)
        {
            _currentValue = setters[^1].Value;
            return;
        }
        float value = _internalBaseValue;
        foreach (float factor in multipliers.Values)
            value *= factor;
        foreach (float addend in adders.Values)
            value += addend;
        _currentValue = value;
    }
}
