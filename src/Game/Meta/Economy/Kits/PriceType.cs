namespace Game;

/// <summary>The currency of a price.</summary>
public enum PriceType
{
    Soft,
    Hard,
    Event,
}
