using KNet;

namespace Game.CharacterLogic;

/// <summary>Plays a sound when the character is hit.</summary>
public sealed class AudioLogic : AbstractLogic
{
    [Authored]
    private AudioClipPlayer? _onBulletCatchTemplate;
    private AudioClipPlayer? _onHealthChangedInstance;

    public override void OnBegin(ref int freeNetworkId)
    {
        if (
            NetworkEnviroment.IsServer
            || !_onBulletCatchTemplate.Exists()
            || !LocalSettings.Instance.ShowBlood
        )
            return;
        _onHealthChangedInstance = SceneObjectUtils.Instantiate(_onBulletCatchTemplate, null);
        _c.Health.onValueChanged += PlayOnHealthChangedAudio;
    }

    private void PlayOnHealthChangedAudio(Health.ChangeInfo change)
    {
        DamageType type = change.impactDealer.damageType;
        if (
            _onHealthChangedInstance.Exists()
            && !change.increased
            && type != DamageType.Knife
            && type.IsWeapon()
        )
            _onHealthChangedInstance.Play(0, 0, true, _c.Object.Position);
    }
}
