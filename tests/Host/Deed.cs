namespace Host;

/// <summary>An action of a hero, staged for a client to see.</summary>
/// <param name="Name">The ability or trait, which selects the hero.</param>
/// <param name="Distance">Metres to the enemy in front.</param>
public sealed record Deed(string Name, Deed.Does Kind = Deed.Does.Use, float Distance = 3)
{
    public enum Does
    {
        Use,

        /// <summary>Fires his gun at the enemy, while both stand still.</summary>
        Shoot,

        /// <summary>Moves the enemy of the last action closer.</summary>
        Approach,
        Kill,
        Die,
        Reload,
    }
}
