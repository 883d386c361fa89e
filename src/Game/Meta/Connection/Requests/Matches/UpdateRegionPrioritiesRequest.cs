namespace Game.Meta;

public sealed class UpdateRegionPrioritiesRequest()
    : AbstractRequest<AccountResponse>(RequestType.UpdateRegionPriorities)
{
    /// <summary>Priorities by region; 1 is the best.</summary>
    public Dictionary<string, int> RegionPriorities = [];

    /// <summary>True if the player selected the regions, false for measured priorities.</summary>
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
