namespace Game;

/// <summary>Stands for a store that asks players for their opinion. A desktop has none.</summary>
public static class StoreReviewManager
{
    public static bool CanRequestRating => false;

    public static void RequestRating() { }
}
