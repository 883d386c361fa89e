/*
 * Deletes a Facebook game request by its id; unlike most requests to login networks, it passes no
 * native object.
 */
using static Ostrel.iOS.AuthenticationRecievers;
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

public sealed class OstrelAuthenticationFacebookiOSHelper : OstrelAuthenticationFacebookHelper
{
    public override void deleteGameRequestWithId(string requestId, Action<OstrelError?> handler) =>
        Native.deleteGameRequestWithIdNative(Token(handler), requestId, operationReciever);
}
