namespace Game;

/// <summary>Only something to see.</summary>
public sealed class VFXModificator : AbstractModificator
{
    [Authored]
    private FxId _effect;

    /// <summary>Stays where it began.</summary>
    [Authored]
    private bool _attachToPosition;

    [Authored]
    private float effectDurationSec = 3;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    public override void Modify(Character character)
    {
        if (IsFollower(character))
            return;
        if (_attachToPosition)
            BattleManager.Instance.GlobalPlayNetworkFx(_effect, character.Object);
        else
            Show(character, _effect, effectDurationSec);
    }
}
