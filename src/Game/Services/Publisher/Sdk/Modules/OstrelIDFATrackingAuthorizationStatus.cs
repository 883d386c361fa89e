namespace Ostrel;

/// <summary>Whether the player lets himself be followed from one application to another.</summary>
public enum OstrelIDFATrackingAuthorizationStatus
{
    NotDetermined,
    Restricted,
    Denied,
    Authorized,
}
