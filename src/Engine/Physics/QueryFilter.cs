namespace Engine;

/// <summary>The filter of a query.</summary>
internal readonly struct QueryFilter(int mask, bool triggers, Mover? asker = null)
{
    public bool Passes(Collider c)
    {
        if ((mask & (1 << c.Object.Layer)) == 0 || (!triggers && c.IsTrigger))
            return false;
        return asker == null
            || (c.IsSolid && (c.Home == null || c.Home != asker.Home) && Physics.CanMeet(c, asker));
    }
}
