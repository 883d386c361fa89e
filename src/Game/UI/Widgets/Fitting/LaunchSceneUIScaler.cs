namespace Game.UI;

/// <summary>Fits the launch screen into the part of the display that nothing covers.</summary>
public sealed class LaunchSceneUIScaler : Component
{
    protected override void OnStart() => SafeAreaScaler.Fit(Object);
}
