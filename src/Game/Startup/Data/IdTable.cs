namespace Game;

/// <summary>Lookup table of rows, indexed by id. Built once; of two rows with the same id the later one wins.</summary>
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
        T?[] table = new T?[AbstractEnum.GetInstance<TEnum>()?.countValue ?? 0];
        foreach (T row in rows)
        {
            if ((uint)idOf(row) < (uint)table.Length)
                table[idOf(row)] = row;
            else
                Logger.LogError($"{typeof(T).Name} {idOf(row)} is not in {typeof(TEnum).Name}");
        }
        return table;
    }
}
