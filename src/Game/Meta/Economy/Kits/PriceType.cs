namespace Game;

/// <summary>What something is paid with.</summary>
public enum PriceType
{
    Soft,
    Hard,
    Event,
}
