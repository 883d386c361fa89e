namespace Ostrel;

/// <summary>Functions that only this network has, as far as the platform supports them.</summary>
public class OstrelAuthenticationFacebookHelper
{
    public virtual void deleteGameRequestWithId(string requestId, Action<OstrelError?> handler) =>
        handler(OstrelError.NotSupported);
}
