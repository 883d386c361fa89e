using KNet;

namespace Game.CharacterLogic;

/// <summary>Controls the dash that every character has, and turns him in its direction.</summary>
public sealed class DashLogic : AbstractLogic
{
    [Authored]
    private AbilityId _abilityId;

    /// <summary>How long the character looks in the direction of the dash, in seconds.</summary>
    [Authored]
    private float _animationTime = 1;

    [Authored]
    private float _blendInTime = 0.06f;

    [Authored]
    private float _blendOutTime = 0.2f;

    private AbstractAbility? _ability;
    private bool _isActivated;
    private float _preDirection;
    private float _direction;
    private float _timer;

    public AbstractAbility? Ability => _ability;
    public bool IsActive => _ability is { syncData.isActive: true };

    public override void OnBegin(ref int freeNetworkId) =>
        _ability = AbstractAbility.Spawn(
            _c,
            new() { id = _abilityId, upgrades = [] },
            ref freeNetworkId,
            _c.visual.WeaponSkins
        );

    public override void SetActive(bool enabled)
    {
        if (_ability.Exists())
            _ability.Object.IsActive = enabled;
    }

    public override void OnRevive()
    {
        if (NetworkEnviroment.IsClient)
            return;
        _ability.OrNull()?.ResetAmmo(_c);
        // If he died during a dash, he must not turn to where he looked before it.
        _isActivated = false;
        _timer = 0;
    }

    public override void ServerUpdate(bool fullUpdate) => UpdateLogic();

    public override void ClientUpdate()
    {
        if (!NetworkEnviroment.IsOffline)
            UpdateLogic();
    }

    private void UpdateLogic()
    {
        if (!_ability.Exists())
            return;
        _ability.UpdateLogic(_c);
        if (NetworkEnviroment.IsClient)
            return;
        if (IsActive)
        {
            _isActivated = true;
            _timer += Clock.Delta;
            _c.Object.Rotation = Ease.FromAngles(0, GetFacing(), 0);
        }
        else if (_isActivated)
        {
            _isActivated = false;
            _timer = 0;
            _c.Object.Rotation = Ease.FromAngles(0, _preDirection, 0);
        }
    }

    /// <summary>Turns in the direction of the dash, and back before it ends.</summary>
    private float GetFacing()
    {
        float timeLeft = _animationTime - _timer;
        if (timeLeft < 0)
            return _preDirection;
        if (_timer < _blendInTime)
            return Ease.LerpAngle(_preDirection, _direction, _timer / _blendInTime);
        return timeLeft < _blendOutTime
            ? Ease.LerpAngle(_direction, _preDirection, 1 - timeLeft / _blendOutTime)
            : _direction;
    }

    /// <summary>Dashes in the direction in which the character moves, or forward if he stands.</summary>
    public void Use()
    {
        if (!_ability.Exists())
            return;
        float speed = _c.Animator.GetFloat(_c.animatorLogic.speedParam.Id);
        float strafe = _c.Animator.GetFloat(_c.animatorLogic.strafeParam.Id);
        bool isStanding = MathF.Abs(speed) < 0.01f && MathF.Abs(strafe) < 0.01f;
        _preDirection = _c.input.Direction;
        _direction = _preDirection + (isStanding ? 0 : float.RadiansToDegrees(Trig.Atan2(strafe, speed)));
        _ability.Use(_c, _c.modificators.DashCooldownMult);
        BattleManager.Instance.History.LogGameAction(
            _c,
            _c.Player,
            PlayerActionInputType.Dash,
            _c.ControllableType
        );
    }
}
