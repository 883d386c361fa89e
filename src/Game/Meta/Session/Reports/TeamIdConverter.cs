namespace Game;

/// <summary>Teams as the backend's documents write them.</summary>
public sealed class TeamIdConverter
{
    public static TeamId FromEntry(object? entry) =>
        entry switch
        {
            "swat" => TeamId.SWAT,
            "gang" => TeamId.GANG,
            _ => throw new ArgumentOutOfRangeException(
                nameof(entry),
                $"Can convert only swat and gang strings but got {entry} of type {entry?.GetType().Name}"
            ),
        };
}
