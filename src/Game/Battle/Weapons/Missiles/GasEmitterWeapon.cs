using KNet;

namespace Game;

/// <summary>Emits gas clouds from its owner's back for some seconds, which continues if he dies.</summary>
public sealed class GasEmitterWeapon : MissileWeapon
{
    private enum Emission
    {
        Off,
        FromOwner,
        FromBody,
    }

    private const int SpineHolder = 3;

    [Authored]
    private float _delay = 0.4f;

    [Authored]
    private float _duration = 15;

    [Authored]
    private float _interval = 1.5f;

    [Authored]
    private SceneObject? _gasEffectTemplate;

    [Authored]
    private SceneObject? _friendlyGasEffectTemplate;

    /// <summary>Variable 0 is the current <see cref="Emission"/>.</summary>
    [Authored]
    private SyncIntVarComponent _state = null!;

    private readonly List<Emitter> _gasEmmiters = [];
    private SceneObject? _gasEffectInstance;
    private Coroutine? _gasRoutine;
    private Character? _owner;

    public float Duration => _duration;

    public override void OnSpawn(
        Character owner,
        AbstractAbility? abilityOwner,
        WeaponData? data,
        int upgradeLevel,
        bool attached
    )
    {
        base.OnSpawn(owner, abilityOwner, data, upgradeLevel, attached);
        _owner = owner;
        if (NetworkEnviroment.IsServerOrOffline)
            owner.Health.onRevive += Stop;
        if (NetworkEnviroment.IsClientOrOffline)
            BattleManager.Instance.Run(UpdateEffect());
    }

    public override void MakeAttack(Character owner, int time)
    {
        if (NetworkEnviroment.IsClient || owner.IsDead || GetSettings(owner) == null)
            return;
        _gasRoutine?.Stop();
        _gasRoutine = BattleManager.Instance.Run(EmitGas(owner));
    }

    private void Stop()
    {
        _gasRoutine?.Stop();
        _gasRoutine = null;
        SetState(Emission.Off);
    }

    private void SetState(Emission state) => _state.SetValue(0, (int)state);

    private IEnumerator<Wait> EmitGas(Character owner)
    {
        for (float waited = 0; waited < _delay; waited += Clock.Delta)
        {
            yield return Wait.EndOfFrame;
            if (!owner.Exists() || owner.IsDead)
                yield break;
        }
        float puff = _interval;
        for (float time = 0; time <= _duration && this.Exists() && owner.Exists(); time += Clock.Delta)
        {
            SetState(owner.IsDead ? Emission.FromBody : Emission.FromOwner);
            puff += Clock.Delta;
            if (puff >= _interval && GetNextMissile() is { } missile)
            {
                puff -= _interval;
                missile.SetOwner(owner);
                missile.Object.Position = GetSource(owner);
                Prepare(missile, owner);
                missile.Explode();
            }
            yield return Wait.Frame;
        }
        if (this.Exists())
            SetState(Emission.Off);
        _gasRoutine = null;
    }

    /// <summary>Where the gas comes from: the owner's back, or his body after his death.</summary>
    private static Vector3 GetSource(Character owner)
    {
        if (!owner.IsDead)
            return (owner.weapon.WeaponSpineBones.ElementAtOrDefault(SpineHolder) ?? owner.Object).Position;
        return owner.visual.Ragdoll.OrNull() is { Object.IsActive: true } body
            ? body.spine2.Position
            : owner.Object.Position;
    }

    private IEnumerator<Wait> UpdateEffect()
    {
        while (this.Exists() && _owner.Exists())
        {
            if (_gasEffectInstance == null && BattleManager.Instance.IsGameStarted)
                MakeEffect(_owner);
            bool emits = _state.GetValue(0) != (int)Emission.Off;
            foreach (Emitter emitter in _gasEmmiters)
                emitter.Emits = emits;
            if (emits && _gasEffectInstance.Exists())
                _gasEffectInstance.Position = GetSource(_owner);
            yield return Wait.Frame;
        }
    }

    private void MakeEffect(Character owner)
    {
        bool isFriendly = BattleManager.Instance.LocalCharacter.OrNull()?.GetTeamId() == owner.GetTeamId();
        SceneObject? template = isFriendly
            ? _friendlyGasEffectTemplate.OrNull() ?? _gasEffectTemplate
            : _gasEffectTemplate;
        if (!template.Exists())
            return;
        _gasEffectInstance = SceneObjectUtils.Instantiate(template, null);
        _gasEffectInstance.GetAll(_gasEmmiters, Search.Below, true);
    }
}
