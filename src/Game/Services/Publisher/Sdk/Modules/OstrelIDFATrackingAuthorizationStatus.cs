namespace Ostrel;

/// <summary>Whether the player allows tracking across applications.</summary>
public enum OstrelIDFATrackingAuthorizationStatus
{
    NotDetermined,
    Restricted,
    Denied,
    Authorized,
}
