namespace Ostrel;

/// <summary>Called when the catalogue has new content.</summary>
public interface OstrelGameCenterClientDelegate
{
    void gameCenterHasNewBonuses();
}
