using Game.UI;

/// <summary>Shows the legacy level-up dialog with more digits than a real level has.</summary>
public sealed class LevelUpTest : Component
{
    private const int Level = 124;

    [Authored]
    private LevelUpMessage? levelUpMessage;

    protected override void OnStart() => levelUpMessage.OrNull()?.Show(Level, null);

    [CalledByContent]
    public void HideMessage() => levelUpMessage.OrNull()?.Hide();
}
