using Game.UI;

/// <summary>Shows the older message of a new level, with more digits than any player has.</summary>
public sealed class LevelUpTest : Component
{
    private const int Level = 124;

    [Authored]
    private LevelUpMessage? levelUpMessage;

    protected override void OnStart() => levelUpMessage.OrNull()?.Show(Level, null);

    public void HideMessage() => levelUpMessage.OrNull()?.Hide();
}
