namespace Game;

/// <summary>Requests reviews in an app store. Does nothing on a desktop, which has none.</summary>
public static class StoreReviewManager
{
    public static bool CanRequestRating => false;

    public static void RequestRating() { }
}
