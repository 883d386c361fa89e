namespace Game;

/// <summary>Plays a visual effect; changes no stats.</summary>
public sealed class VFXModificator : AbstractModificator
{
    [Authored]
    private FxId _effect;

    /// <summary>The effect stays at its start position instead of following the character.</summary>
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
