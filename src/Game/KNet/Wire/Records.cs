namespace KNet;

/// <summary>Operations on records, which all use their list of fields.</summary>
public static class Records
{
    /// <summary>Returns whether all fields fitted into the stream.</summary>
    public static bool Serialize<T>(this ref T record, BinaryStream stream)
        where T : struct, IRecord
    {
        using Fields f = Fields.ToWrite(stream);
        record.List(f);
        return f.HasFitted;
    }

    public static void Deserialize<T>(this ref T record, BinaryStream stream)
        where T : struct, IRecord
    {
        using Fields f = Fields.ToRead(stream);
        record.List(f);
    }

    public static bool IsDifferent<T>(this ref T record, ref T other)
        where T : struct, IRecord
    {
        using Fields f = Fields.ToKeep();
        other.List(f);
        f.ThenCompare();
        record.List(f);
        return f.IsDifferent;
    }

    public static string Describe<T>(this ref T record)
        where T : struct, IRecord
    {
        using Fields f = Fields.ToName();
        record.List(f);
        return f.Text;
    }

    public static bool Serialize<T>(this T record, BinaryStream stream)
        where T : class, IRecord
    {
        using Fields f = Fields.ToWrite(stream);
        record.List(f);
        return f.HasFitted;
    }

    public static void Deserialize<T>(this T record, BinaryStream stream)
        where T : class, IRecord
    {
        using Fields f = Fields.ToRead(stream);
        record.List(f);
    }

    public static bool IsDifferent<T>(this T record, T other)
        where T : class, IRecord
    {
        using Fields f = Fields.ToKeep();
        other.List(f);
        f.ThenCompare();
        record.List(f);
        return f.IsDifferent;
    }

    /// <summary>Copies all listed fields of another record.</summary>
    public static void Copy<T>(this T record, T from)
        where T : class, IRecord
    {
        using Fields f = Fields.ToKeep();
        from.List(f);
        f.ThenPut();
        record.List(f);
    }

    public static string Describe<T>(this T record)
        where T : class, IRecord
    {
        using Fields f = Fields.ToName();
        record.List(f);
        return f.Text;
    }
}
