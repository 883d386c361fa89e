/*
 * States of an achievement: Unknown is −1, the others count from 0.
 */
namespace Ostrel;

public enum OstrelAuthenticationAchievementState
{
    Unknown = -1,
    Unlocked,
    Revealed,
    Hidden,
}
