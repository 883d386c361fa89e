namespace KNet;

/// <summary>
/// The last samples of a measurement, with their median and deviation. Holds one less than its capacity.
/// </summary>
public sealed class Timings(int capacity)
{
    private readonly int[] _timings = new int[capacity];
    private readonly int[] _sortedTimings = new int[capacity];
    private int _count;
    private float _sum;

    public int Median => _count == 0 ? 0 : _sortedTimings[_count / 2];
    public int First20 => _count == 0 ? 0 : _sortedTimings[_count / 5];
    public int Average => _count == 0 ? 0 : (int)(_sum / _count);

    public int Deviation
    {
        get
        {
            if (_count == 0)
                return 0;
            long squares = 0;
            foreach (int timing in _timings.AsSpan(0, _count))
                squares += (long)(Average - timing) * (Average - timing);
            return (int)Math.Sqrt((double)squares / _count);
        }
    }

    public void Add(int timing)
    {
        if (_count + 1 == _timings.Length)
            RemoveFirst();
        int at = _count;
        for (; at > 0 && _sortedTimings[at - 1] > timing; at--)
            _sortedTimings[at] = _sortedTimings[at - 1];
        _sortedTimings[at] = timing;
        _timings[_count++] = timing;
        _sum += timing;
    }

    public void RemoveFirst()
    {
        if (_count == 0)
            return;
        int first = _timings[0],
            sorted = Array.IndexOf(_sortedTimings, first, 0, _count);
        _count--;
        _sum -= first;
        Array.Copy(_timings, 1, _timings, 0, _count);
        Array.Copy(_sortedTimings, sorted + 1, _sortedTimings, sorted, _count - sorted);
    }

    /// <summary>Adds a value to all samples, after the clock has been adjusted.</summary>
    public void Modify(int delta)
    {
        for (int i = 0; i < _count; i++)
        {
            _timings[i] += delta;
            _sortedTimings[i] += delta;
        }
        _sum += (float)delta * _count;
    }

    public void Clear()
    {
        _count = 0;
        _sum = 0;
    }
}
