namespace Game;

/// <summary>Texts that a document may leave out.</summary>
public sealed class NullableStringConverter
{
    public static string? FromEntry(object? entry) =>
        entry switch
        {
            null => null,
            string text => text,
            _ => throw new ArgumentOutOfRangeException(
                nameof(entry),
                $"Can convert only null or string but got {entry} of type {entry.GetType().Name}"
            ),
        };
}
