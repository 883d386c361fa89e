namespace Engine;

/// <summary>Collects the nearest hits, sorted by distance, then by the collider's age.</summary>
internal ref struct HitList(Span<Hit> hits, float length)
{
    private readonly Span<Hit> _hits = hits;

    public int Count { get; private set; }
    public float Reach { get; private set; } = length;

    public void Add(in Hit hit)
    {
        if (!(hit.Distance <= Reach) || _hits.IsEmpty)
            return;
        int at = Count;
        while (at > 0 && IsBefore(hit, _hits[at - 1]))
            at--;
        if (at == _hits.Length)
            return;
        if (Count < _hits.Length)
            Count++;
        for (int i = Count - 1; i > at; i--)
            _hits[i] = _hits[i - 1];
        _hits[at] = hit;
        if (Count == _hits.Length)
            Reach = _hits[^1].Distance;
    }

    private static bool IsBefore(in Hit a, in Hit b) =>
        a.Distance < b.Distance || (a.Distance == b.Distance && a.Collider.Age < b.Collider.Age);
}
