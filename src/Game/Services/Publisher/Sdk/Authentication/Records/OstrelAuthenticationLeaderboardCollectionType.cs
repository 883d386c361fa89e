/*
 * Chooses which group of scores a leaderboard query covers; Public is 0 and the default.
 */
namespace Ostrel;

public enum OstrelAuthenticationLeaderboardCollectionType
{
    Public,
    Social,
}
