namespace Game;

/// <summary>A buff whose values were set by an ability. The id and index tell other peers where it came from.</summary>
public sealed class AbilityGeneratedBuffInfo
{
    public AbilityId abilityId;
    public int buffIndex;
    public BuffData buffData = new();
}
