namespace Game.CharacterLogic;

/// <summary>Health, armour, equipment and perk by the hero's level.</summary>
public sealed class HeroLogic : AbstractLogic
{
    /// <summary>When set, health and armour come from this hero.</summary>
    public HeroId heroIdToSetHealthFrom;
}
