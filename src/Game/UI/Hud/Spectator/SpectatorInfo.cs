/*
 * Fades in the followed character's name while the local player isn't alive and the target isn't
 * his own character, never in the tutorial.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>Shows the name of the followed player while the local player isn't in the battle.</summary>
public sealed class SpectatorInfo : GameScreenComponent
{
    [Authored]
    private FadeGroup _fadeGroup = null!;

    [Authored]
    private Text _nameLabel = null!;

    public override void OnScreenEnable(Character? target) => UpdateComponent(target, true);

    public override void UpdateComponent(Character? target, bool immediately)
    {
        BattleManager battle = BattleManager.Instance;
        _fadeGroup.SetActive(
            !BattleManager.IsTutorial
                && !battle.IsLocalPlayerAlive
                && target.Exists()
                && target != battle.LocalCharacter,
            immediately
        );
        // Without a target or a name the label keeps its last text, so it doesn't go blank during
        // a fade.
        if (target.Exists() && target.battleLogic.playerName != "")
            UiElements.WriteName(_nameLabel, target.battleLogic.playerName);
    }
}
