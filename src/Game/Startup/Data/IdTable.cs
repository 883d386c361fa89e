namespace Game;

/// <summary>Rows by the value of their id: an array access a lookup. Built once; a later row of an id wins.</summary>
internal sealed class IdTable<T, TEnum>(Func<T, int> idOf)
    where T : class
    where TEnum : AbstractEnum
{
    private T?[]? _rows;

    public T? Get(int id, IReadOnlyList<T> rows)
    {
        _rows ??= Build(rows);
        return (uint)id < (uint)_rows.Length ? _rows[id] : null;
    }

    private T?[] Build(IReadOnlyList<T> rows)
    {
        var table = new T?[AbstractEnum.GetInstance<TEnum>()?.countValue ?? 0];
        foreach (var row in rows)
        {
            if ((uint)idOf(row) < (uint)table.Length)
                table[idOf(row)] = row;
            else
                Logger.LogError($"{typeof(T).Name} {idOf(row)} is not in {typeof(TEnum).Name}");
        }
        return table;
    }
}
