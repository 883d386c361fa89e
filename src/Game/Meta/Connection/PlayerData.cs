namespace Game;

/// <summary>One player of a match as the meta server describes him.</summary>
public sealed class PlayerData
{
    /// <summary>A hero with weapons, abilities and items.</summary>
    public sealed class Preset;
}
