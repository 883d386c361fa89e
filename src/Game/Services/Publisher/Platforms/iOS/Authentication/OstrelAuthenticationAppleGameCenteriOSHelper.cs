/*
 * Sends Game Center requests that need no native object, only a token and a callback from
 * AuthenticationRecievers. The three queries share Ask, which checks for the library first.
 */
using Ostrel.JSON;
using static Ostrel.iOS.AuthenticationRecievers;
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

/// <summary>Functions that only Game Center has. Without the library each request fails immediately.</summary>
public sealed class OstrelAuthenticationAppleGameCenteriOSHelper
{
    /// <summary>Spelled as in the library, with a Cyrillic letter at the start of "Completion".</summary>
    public void resetAchievementsWithСompletionHandler(Action<OstrelError?> handler)
    {
        // Written out instead of using Ask, because this handler takes only an error and no
        // result.
        if (IsThere)
            Native.resetAchievementsWithСompletionHandlerNative(Token(handler), operationReciever);
        else
            handler(OstrelError.NotSupported);
    }

    public void getFriendsIds(Action<List<string>?, OstrelError?> handler) =>
        Ask(handler, token => Native.getFriendsIdsNative(token, getFriendsIdsReciever));

    public void getUserWithId(string userId, Action<OstrelAuthenticationUser?, OstrelError?> handler) =>
        Ask(handler, token => Native.getUserWithIdNative(token, userId, getUserWithIdReciever));

    /// <summary>
    /// The ids cross to the library as one JSON text.
    /// </summary>
    public void getUsersWithIds(
        List<string> ids,
        Action<List<OstrelAuthenticationUser>?, OstrelError?> handler
    ) => Ask(handler, token => Native.getUsersWithIdsNative(token, Json.Serialize(ids), getUsersReciever));

    private static void Ask<T>(Action<T?, OstrelError?> handler, Action<nint> question)
    {
        // The token is made only when the library can answer it. Otherwise the handler runs within
        // the call and gets default, which is null for the three result types used here.
        if (IsThere)
            question(Token(handler));
        else
            handler(default, OstrelError.NotSupported);
    }
}
