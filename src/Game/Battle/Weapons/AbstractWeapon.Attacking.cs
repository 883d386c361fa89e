using KNet;

namespace Game;

// When a weapon can attack, the attack itself, and its effects and sounds.
public abstract partial class AbstractWeapon
{
    private double _prevUpdateTime;
    private AbstractWeaponSettings? _returnSettings;
    private AbstractWeaponSettings? _cachedSettings;
    private int _cachedSettingsTime = -1;

    /// <summary>Time between two shots in seconds, including the owner's modifiers.</summary>
    public float GetFireCooldown(Character? owner)
    {
        float rate = _fireRate;
        if (owner.Exists())
        {
            rate *= owner.modificators.FireRateMult;
            if (owner.buffLogic.Exists())
                rate *= owner.buffLogic.GetBuffedValue(1, 10, BuffData.Type.FireRate);
            rate *= GetSettings(owner)?.fireRateMult ?? 1;
        }
        return 1 / rate;
    }

    /// <summary>Reduces the cooldown by the game time since the last call.</summary>
    public virtual void UpdateFireCooldown()
    {
        double now = Clock.Now;
        CurrentFireCooldown = MathF.Max(0, CurrentFireCooldown - (float)(now - _prevUpdateTime));
        _prevUpdateTime = now;
    }

    /// <summary>Whether cooldown, ammunition and the type of weapon allow an attack now.</summary>
    public bool CanAttack(Character owner)
    {
        UpdateFireCooldown();
        return CurrentFireCooldown == 0 && syncData.clipCapacity is -1 or > 0 && CheckCanAttack(owner);
    }

    /// <summary>
    /// Makes one attack: starts the cooldown, uses ammunition, shoots, plays effect and sound, and tells the clients.
    /// </summary>
    /// <param name="owner">Null for a weapon that nobody holds, such as one placed in a level.</param>
    public virtual void Attack(Character owner, int time)
    {
        BattleManager battle = BattleManager.Instance;
        battle.LogMadeHostileAction(owner);
        CurrentFireCooldown = GetFireCooldown(owner);
        _prevUpdateTime = Clock.Now;
        if (NetworkEnviroment.IsServerOrOffline && syncData is { clipCapacity: > 0, superShotActive: false })
            syncData.clipCapacity--;
        MakeAttack(owner, time);
        if (NetworkEnviroment.IsClientOrOffline)
        {
            ShowMuzzleFlash(owner);
            AudioClipPlayer? sound = syncData.superShotActive
                ? _superShotAudioPlayer.OrNull() ?? _audioPlayer
                : _audioPlayer;
            sound.OrNull()?.Play();
            PlayHaptics(owner.OrNull() ?? battle.LocalCharacter);
        }
        LastShotTiming = NetworkEnviroment.TimeManager.CurrentTime;
        if (NetworkEnviroment.IsServerBehaviour(NetworkIdentity))
            NetworkIdentity.TriggerComponents[GameMessageType.TriggerWeaponShot]?.Trigger();
        ExplodeMuzzle(owner);
    }

    /// <summary>
    /// The settings for the owner's current posture. The object is reused, so callers must not keep it.
    /// </summary>
    public AbstractWeaponSettings? GetSettings(Character? owner)
    {
        if (!owner.Exists() || !_characterRunSettings.Exists())
            return null;
        Controllable? seat = owner.CurrentControllable;
        if (seat != null && !seat.CanUseWeapon(this))
            return null;
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        if (_cachedSettings != null && (_usePermanentSettingsCache || _cachedSettingsTime == now))
            return _cachedSettings;

        AbstractWeaponSettings settings = _returnSettings ??= _characterRunSettings.Clone(
            _characterRunSettings.Object.Parent
        );
        ref CharacterLogic.MovementLogic.SyncData posture = ref owner.movement.sync;
        (float run, float stay, float crouch) = (posture.runPower, posture.stayPower, posture.crouchPower);
        const float nothing = 0.01f;
        if (seat != null)
            settings.Lerp(settings, _characterCrouchSettings, 1);
        else if (stay + crouch < nothing)
            settings.Lerp(settings, _characterRunSettings, 1);
        else if (run + crouch < nothing)
            settings.Lerp(settings, _characterStaySettings, 1);
        else if (run + stay < nothing)
            settings.Lerp(settings, _characterCrouchSettings, 1);
        else
        {
            settings.Lerp(_characterRunSettings, _characterStaySettings, stay / (run + stay));
            settings.Lerp(settings, _characterCrouchSettings, crouch);
        }
        if (_characterFireMultSettings.Exists())
            settings.Mult(_characterFireMultSettings, owner.aim.sync.fireSettingsPower);
        _cachedSettingsTime = now;
        return _cachedSettings = settings;
    }

    /// <summary>The factor by which the weapon changes the height of the owner's camera.</summary>
    public float GetCameraHeightMultiplier(Character owner) =>
        _cameraHeightMultiplier * (GetSettings(owner)?.cameraHeightMult ?? 1);

    /// <summary>Moves the cone in which targets are searched to the owner's eyes.</summary>
    public virtual void UpdateViewCones(Character owner, AbstractWeaponSettings settings)
    {
        if (settings.aimSettings is { } aim)
            Place(aim.viewCone, owner, aim);
    }

    /// <summary>
    /// Damages a character over time. <paramref name="type"/> None stands for the weapon's own damage type.
    /// </summary>
    protected void AddDps(
        Character target,
        Character? owner,
        int perSecond,
        float seconds,
        DamageType type,
        bool isArmorPiercer
    ) =>
        target.AddDpsDamageDealer(
            this,
            new(
                new(owner, null, type == DamageType.None ? DamageType : type, isArmorPiercer),
                perSecond,
                seconds
            )
        );

    protected static void Place(EllipticCone cone, Character owner, AimWeaponSettings? aim)
    {
        cone.Object.Position = owner.aim.GetPointOfViewPosition();
        cone.Object.Angles = owner.aim.GetPointOfViewRotation(aim);
    }

    private void HandleShotTrigger(AbstractTriggerMessage msg)
    {
        if (msg.Type != GameMessageType.TriggerWeaponShot)
            return;
        // The spread of this shot came with it, but a frame shows events before states.
        NetworkIdentity.SyncComponents[GameMessageType.SyncAbstractWeapon]?.ClientUpdate(msg.time);
        Character? owner = GetOwner();
        // A mounted gun that ignores its gunner's aim isn't in his hands.
        if (owner == null || Mount.Exists() && _ignoreAim)
            Attack(owner!, msg.time);
        else
            owner.weapon.HandleWeaponShotTrigger(this, msg);
    }

    private void ShowMuzzleFlash(Character? owner)
    {
        if (syncData.superShotActive)
        {
            Logger.LogWarning(
                $"Spawning muzzle flash for super shot; is client: {NetworkEnviroment.IsClient}"
            );
            if (Emit(_superShotMuzzleFlashEmitters, _superShotLocalCharacterMuzzleFlashEmitters))
                return;
        }
        Emit(_muzzleFlashEmitters, _localCharacterMuzzleFlashEmitters);

        bool Emit(ParticlesEmitter[]? general, ParticlesEmitter[]? local)
        {
            ParticlesEmitter[]? flash =
                local != null && owner.Exists() && owner.battleLogic.isLocal ? local : general;
            foreach (ParticlesEmitter emitter in flash ?? [])
                emitter.Emit();
            return flash is { Length: > 0 };
        }
    }

    private void PlayHaptics(Character? character)
    {
        if (_hapticEffect == HapticEffect.None || !character.Exists() || !character.battleLogic.isLocal)
            return;
        AbstractWeapon? main = character.weapon.sync.currentMainWeapon;
        if (main is ProxyWeapon proxy && main != this && !proxy.Weapons.Contains(this))
            return;
        if (_hapticEffectDelay > 0)
            character.Run(Later());
        else
            HapticsConfig.Instance.PlayWeaponHapticEffect(_hapticEffect);

        IEnumerator<Wait> Later()
        {
            yield return Wait.Seconds(_hapticEffectDelay);
            HapticsConfig.Instance.PlayWeaponHapticEffect(_hapticEffect);
        }
    }

    private void ExplodeMuzzle(Character? owner)
    {
        if (!_fireExplosion.Exists())
            return;
        SceneObject place = _fireExplosion.Object;
        (Vector3 position, Quaternion rotation) = (place.Position, place.Rotation);
        if (_isFireExplosionInCharacterCoordinates && owner.Exists())
            (position, rotation) = (
                owner.Object.ToWorld(_fireExplosionCharacterCoordinates),
                owner.Object.Rotation
            );
        if (_fireExplosionDelay > 0 && owner.Exists())
            owner.Run(Later());
        else
            _fireExplosion.Explode(position, rotation, owner);

        IEnumerator<Wait> Later()
        {
            yield return Wait.Seconds(_fireExplosionDelay);
            if (_fireExplosion.Exists() && !owner.IsDead)
                _fireExplosion.Explode(position, rotation, owner);
        }
    }
}
