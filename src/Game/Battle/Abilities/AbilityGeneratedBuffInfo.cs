namespace Game;

/// <summary>A buff instance configured by an ability, passed along to whatever applies it to the target.</summary>
public sealed class AbilityGeneratedBuffInfo
{
    public AbilityId abilityId;
    public int buffIndex;
    public BuffData buffData = new();
}
