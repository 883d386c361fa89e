/*
 * Numbers leaderboard periods from Today as 0, keeping -1 for unknown.
 */
namespace Ostrel;

public enum OstrelAuthenticationLeaderboardTimeScope
{
    Unknown = -1,
    Today,
    ThisWeek,
    AllTime,
}
