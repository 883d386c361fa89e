namespace Game.Meta;

public sealed class UpdateRegionPrioritiesRequest()
    : AbstractRequest<AccountResponse>(RequestType.UpdateRegionPriorities)
{
    /// <summary>1 is the best.</summary>
    public Dictionary<string, int> RegionPriorities = [];

    /// <summary>The player chose, not the clock.</summary>
    public bool manual;

    public override void List(Wire w)
    {
        KeyValuePair<string, int>[] regions = [.. RegionPriorities];
        w.Items(ref regions, (ref KeyValuePair<string, int> region) =>
        {
            (string key, int priority) = region;
            w.Str(ref key);
            w.U16(ref priority);
            region = new(key, priority);
        });
        if (w.Reads)
            RegionPriorities = regions.DistinctBy(region => region.Key).ToDictionary();
        w.Bool(ref manual);
    }
}
