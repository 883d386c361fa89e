/*
 * Lists the networks under explicit, non-consecutive numbers; Unknown is the default value.
 */
namespace Ostrel;

public enum OstrelAuthenticationNetwork
{
    Unknown = 0,
    Facebook = 1,
    Kindlenet = 5,
    GoogleGames = 7,
    AppleGameCenter = 9,
    SignInWithApple = 12,
    Amazon = 13,
    Varnhold = 14,
}
