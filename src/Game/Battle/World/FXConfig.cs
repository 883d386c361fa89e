namespace Game;

/// <summary>The table of effects by id.</summary>
public sealed class FXConfig : ConfigSingleton<FXConfig>
{
    public FxData[] fxDatas = [];
    private Dictionary<int, FxData>? _fxCache;

    public FxData? GetItem(FxId id) => GetItem(id.value);

    public FxData? GetItem(int id)
    {
        if (_fxCache == null)
        {
            _fxCache = [];
            foreach (FxData row in fxDatas)
                _fxCache[row.id.value] = row;
        }
        return _fxCache.GetValueOrDefault(id);
    }
}
