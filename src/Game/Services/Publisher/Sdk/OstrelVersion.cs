/*
 * Holds the version and build number as compile-time text constants.
 */
namespace Ostrel;

public static class OstrelVersion
{
    public const string VERSION = "2.3.2";
    public const string BUILD = "11309";
}
