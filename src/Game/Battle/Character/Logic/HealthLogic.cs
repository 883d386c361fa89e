namespace Game.CharacterLogic;

/// <summary>Regeneration, and buffs that change health.</summary>
public sealed class HealthLogic : AbstractLogic
{
    /// <summary>Seconds after damage before it begins.</summary>
    [Authored]
    private float _regenerationDelay = 3;

    /// <summary>Seconds from nothing to full.</summary>
    [Authored]
    private float _regenerationTime = 6;
}
