namespace Ostrel;

/// <summary>What this network has beyond others, as far as a platform supports it.</summary>
public class OstrelAuthenticationFacebookHelper
{
    public virtual void deleteGameRequestWithId(string requestId, Action<OstrelError?> handler) =>
        handler(OstrelError.NotSupported);
}
