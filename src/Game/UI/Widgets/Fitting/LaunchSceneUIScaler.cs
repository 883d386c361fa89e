namespace Game.UI;

/// <summary>Fits the launch screen into the display's safe area.</summary>
public sealed class LaunchSceneUIScaler : Component
{
    protected override void OnStart() => SafeAreaScaler.Fit(Object);
}
