namespace Game;

/// <summary>Records indexed by name, ignoring case. Built once, from the array passed in the first call.</summary>
public sealed class NameBasedCache<T>
    where T : ItemWithIdAbstract
{
    private Dictionary<string, T>? _stringIdToData;

    public T? GetByStringId(T[] items, string? stringId, out bool isEmptyStringId)
    {
        isEmptyStringId = string.IsNullOrEmpty(stringId);
        if (isEmptyStringId)
            return null;
        if (_stringIdToData == null)
        {
            _stringIdToData = [];
            foreach (T item in items)
                _stringIdToData[item.GetEnumName().ToLowerInvariant()] = item;
        }
        return _stringIdToData.GetValueOrDefault(stringId!.ToLowerInvariant());
    }
}
