/*
 * Carries a single start switch, whose key is written even when it is false.
 */
namespace Ostrel;

/// <summary>Parameters of a games service.</summary>
public sealed class OstrelAppleGameCenterParams : OstrelRecord
{
    public bool AutomaticallyStartOnLaunch;

    public override Dictionary<string, object?> ToDictionary() =>
        new() { ["automaticallyStartOnLaunch"] = AutomaticallyStartOnLaunch };
}
