namespace Game.UI.GameScreenComponents;

/// <summary>Names whom the camera follows while the player himself is not in battle.</summary>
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
        if (target.Exists() && target.battleLogic.playerName != "")
            UI2.Part.WriteName(_nameLabel, target.battleLogic.playerName);
    }
}
