namespace Host;

/// <summary>What the hero of an ability or a trait is to do before an audience.</summary>
/// <param name="Name">Of the ability or the trait.</param>
/// <param name="Distance">Metres to the enemy before him.</param>
public sealed record Deed(string Name, Deed.Does Kind = Deed.Does.Use, float Distance = 3)
{
    public enum Does
    {
        Use,

        /// <summary>The enemy of the last deed comes closer.</summary>
        Approach,
        Kill,
        Die,
        Reload,
    }
}
