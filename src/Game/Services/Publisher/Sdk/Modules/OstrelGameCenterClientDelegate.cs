namespace Ostrel;

/// <summary>Hears when the showcase has something new.</summary>
public interface OstrelGameCenterClientDelegate
{
    void gameCenterHasNewBonuses();
}
