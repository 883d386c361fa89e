namespace Game;

/// <summary>Plays an effect and changes nothing else.</summary>
public sealed class VFXModificator : AbstractModificator
{
    [Authored]
    private FxId _effect;

    /// <summary>If set, the effect stays where it started. Otherwise it follows the character.</summary>
    [Authored]
    private bool _attachToPosition;

    [Authored]
    private float effectDurationSec = 3;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    public override void Modify(Character character)
    {
        if (IsClientBehaviour(character))
            return;
        if (_attachToPosition)
            BattleManager.Instance.GlobalPlayNetworkFx(_effect, character.Object);
        else
            Show(character, _effect, effectDurationSec);
    }
}
