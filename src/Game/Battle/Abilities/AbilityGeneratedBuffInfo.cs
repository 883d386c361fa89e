namespace Game;

/// <summary>A buff that an ability built, on its way to where it lands.</summary>
public sealed class AbilityGeneratedBuffInfo
{
    public AbilityId abilityId;
    public int buffIndex;
    public BuffData buffData = new();
}
