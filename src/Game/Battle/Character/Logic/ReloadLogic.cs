/*
 * Runs a reload as a timed state. StartReload works out the duration and writes the start and end
 * times to sync, ServerUpdate waits for the end, and FinishReload fills the clip and clears the
 * state. ClientUpdate only reads the times in sync to drive the animation and the sound. Weapons
 * with AutoReload have a second pair of times, which goes on counting after FinishReload has ended
 * the visible reload early.
 */
using KNet;

namespace Game.CharacterLogic;

/// <summary>Reloads the current weapon.</summary>
public sealed class ReloadLogic : AbstractLogic
{
    public SyncData sync;

    [Authored]
    private float _minReloadTime = 1;

    private AbstractWeapon? _reloadWeapon;

    /// <summary>A weapon that continues to reload while another one is used.</summary>
    private AbstractWeapon? _autoReloadWeapon;
    /// <summary>
    /// True while the sound started here is playing, so that ClientUpdate doesn't start it again in
    /// each frame.
    /// </summary>
    private bool _reloadSoundPlay;
    /// <summary>
    /// The player to which OnSoundEnd is subscribed, kept so that the subscription can be removed
    /// when another weapon's player takes over.
    /// </summary>
    private AudioClipPlayer? _heardPlayer;

    private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    /// <summary>Progress from 0 to 1.</summary>
    public float Progress =>
        sync.reloadEndTime > sync.reloadStartTime
            ? Math.Clamp(
                (float)(Now - sync.reloadStartTime) / (sync.reloadEndTime - sync.reloadStartTime),
                0,
                1
            )
            : 1;

    public override void OnRevive()
    {
        if (NetworkEnviroment.IsClient)
            return;
        sync = default;
        _reloadWeapon = _autoReloadWeapon = null;
    }

    /// <param name="manual">Whether the player requested it. Manual and automatic reloads can differ in duration.</param>
    public void StartReload(bool manual)
    {
        AbstractWeapon? weapon = _c.weapon.CurrentFireWeapon;
        // A reload that is already running is left alone, so repeated requests don't restart its
        // time.
        if (
            !weapon.Exists()
            || weapon.syncData.clipCapacity == weapon.ClipCapacity
            || _reloadWeapon.Exists()
            || _c.Animator.GetBool(_c.animatorLogic.isChangingWeaponParam.Id)
            || _c.dash.OrNull()?.Ability is { syncData.isActive: true }
        )
            return;
        _reloadWeapon = weapon;
        float duration = manual ? weapon.ManualReloadTime : weapon.ReloadTime;
        // Only the missing share of the clip takes time: 12 of 30 rounds left give 18 / 30 = 0.6,
        // so 2.5 seconds become 1.5. Without the cast, the integer division would give 0 for any
        // clip that isn't empty.
        if (weapon.IsReloadDependsOnLeftCage)
            duration *= (float)(weapon.ClipCapacity - weapon.syncData.clipCapacity) / weapon.ClipCapacity;
        duration *= _c.modificators.ReloadTimeMult;
        if (_c.buffLogic.Exists())
            duration *= _c.buffLogic.GetBuffedValue(1, 10, BuffData.Type.ClipReload);
        // Applied after all factors, so no combination of them gets below the minimum. With a
        // minimum of 1, a result of 0.75 seconds becomes 1.
        duration = MathF.Max(duration, _minReloadTime);

        sync.isReloading = sync.isReloadSoundPlay = true;
        // If this weapon's automatic reload is still counting, its times are taken up again and
        // the new duration is ignored. A reload from 10000 to 13000 that is resumed at 12000 has
        // 1000 ms left, not the full time.
        if (!weapon.AutoReload || Now >= sync.autoReloadEndTime || _autoReloadWeapon != weapon)
        {
            sync.reloadStartTime = Now;
            sync.reloadEndTime = NetworkEnviroment.TimeManager.ConvertToGameTime(Now, duration);
            if (weapon.AutoReload)
            {
                // Only one weapon is remembered, so the next weapon with AutoReload replaces it
                // together with its times.
                _autoReloadWeapon = weapon;
                (sync.autoReloadStartTime, sync.autoReloadEndTime) = (
                    sync.reloadStartTime,
                    sync.reloadEndTime
                );
            }
        }
        else
            (sync.reloadStartTime, sync.reloadEndTime) = (sync.autoReloadStartTime, sync.autoReloadEndTime);

        // Without the animation the reload still completes, because its end depends on the times
        // alone.
        if (_c.CurrentControllable == null && !weapon.ReloadWithoutAnim)
        {
            _c.Animator.Set(_c.animatorLogic.isReloadingParam.Id, true);
            _c.TriggerAnimator.SetTrigger(_c.animatorLogic.reloadTriggerParam.Name);
        }
        _c.GetHeroData()?.perk.OrNull()?.ApplyPerk(_c, PerkActivationType.ReloadWeapon);
    }

    /// <summary>Ends reloading. The clip is only filled if the reload time has passed.</summary>
    public void FinishReload()
    {
        if (_reloadWeapon.Exists())
        {
            // When this is called too early, an AutoReload weapon stays in _autoReloadWeapon, and
            // ServerUpdate can fill it later. For other weapons the progress is lost.
            if (_reloadWeapon.AutoReload)
            {
                if (Now >= sync.autoReloadEndTime)
                {
                    Fill(_reloadWeapon);
                    _autoReloadWeapon = null;
                }
            }
            else if (Now >= sync.reloadEndTime)
                Fill(_reloadWeapon);
            _c.Animator.Set(_c.animatorLogic.isReloadingParam.Id, false);
        }
        _reloadWeapon = null;
        sync.isReloading = sync.isReloadSoundPlay = false;
    }

    /// <summary>Empties the clip and starts to reload.</summary>
    public void StartReloadSuperShot()
    {
        if (!_c.weapon.CurrentFireWeapon.Exists())
            return;
        // Must come first, because StartReload refuses a full clip. An empty clip also gives the
        // full duration if that depends on the missing rounds.
        _c.weapon.CurrentFireWeapon.syncData.clipCapacity = 0;
        StartReload(true);
    }

    /// <summary>Fills the clip immediately.</summary>
    public void FinishReloadSuperShot()
    {
        if (!_c.weapon.CurrentFireWeapon.Exists())
            return;
        // FinishReload resets the animator only if a reload weapon is set. The clip is filled
        // separately, since FinishReload would do it only after the end time.
        _reloadWeapon = _c.weapon.CurrentFireWeapon;
        Fill(_reloadWeapon);
        FinishReload();
    }

    public override void ServerUpdate(bool fullUpdate)
    {
        // The order of the cases matters: a missing weapon ends the reload, a running reload comes
        // before a waiting automatic one, and only when neither is due can an empty clip start a
        // new one.
        AbstractWeapon? weapon = _c.weapon.CurrentFireWeapon;
        if (!weapon.Exists())
            FinishReload();
        else if (_reloadWeapon.Exists())
        {
            if (Now >= (_reloadWeapon.AutoReload ? sync.autoReloadEndTime : sync.reloadEndTime))
                FinishReload();
        }
        else if (_autoReloadWeapon.Exists() && Now >= sync.autoReloadEndTime)
        {
            // FinishReload works on _reloadWeapon, so the waiting weapon is put there to be
            // filled, even if another one is in use.
            _reloadWeapon = _autoReloadWeapon;
            FinishReload();
        }
        else if (
            weapon.syncData.clipCapacity == 0
            && (weapon == _c.weapon.PrimaryWeapon || weapon == _c.weapon.SecondaryWeapon)
            && (
                !_c.IsUsingAbility
                || _c.input.DoesCharacterHasActiveAbilityOfType(typeof(InvisibilityAbilityLite))
            )
        )
            StartReload(false);
        UpdateAnimationTime();
    }

    public override void ClientUpdate()
    {
        UpdateAnimationTime();
        if (
            !sync.isReloading
            || !sync.isReloadSoundPlay
            || _reloadSoundPlay
            || Now >= sync.reloadEndTime
            || _c != BattleManager.Instance.LocalCharacter
            || _c.weapon.ActiveWeapon.OrNull()?.ReloadPlayer.OrNull() is not { } player
        )
            return;
        // Subscribes once per player. Subscribing at each reload would stack up handlers, and the
        // old weapon's sound could end the state of the new one.
        if (_heardPlayer != player)
        {
            if (_heardPlayer.Exists())
                _heardPlayer.OnPlayEndEvent -= OnSoundEnd;
            _heardPlayer = player;
            player.OnPlayEndEvent += OnSoundEnd;
        }
        _reloadSoundPlay = player.Play() != null;
        // If no sound could be played, there is no event at its end.
        sync.isReloadSoundPlay = _reloadSoundPlay;
    }

    private void OnSoundEnd() => _reloadSoundPlay = sync.isReloadSoundPlay = false;

    /// <summary>
    /// Game times are in milliseconds and the animator gets seconds: an end at 13500 gives 1.5 at
    /// 12000.
    /// </summary>
    private void UpdateAnimationTime() =>
        _c.Animator.Set(
            _c.animatorLogic.reloadTimeLeft.Id,
            sync.isReloading ? (sync.reloadEndTime - Now) / 1000f : 0
        );

    private static void Fill(AbstractWeapon weapon) => weapon.syncData.clipCapacity = weapon.ClipCapacity;

    public struct SyncData : IRecord
    {
        public bool isReloading;
        public bool isReloadSoundPlay;
        public int reloadStartTime;
        public int reloadEndTime;
        public int autoReloadStartTime;
        public int autoReloadEndTime;

        public void List(Fields f)
        {
            f.Bool(ref isReloading);
            f.Bool(ref isReloadSoundPlay);
            // The flag has to be listed first, since it decides whether the four times follow. A
            // reader that gets no times sets them to 0, for which Progress returns 1.
            if (isReloading)
            {
                f.Time(ref reloadStartTime);
                f.Time(ref reloadEndTime);
                f.Time(ref autoReloadStartTime);
                f.Time(ref autoReloadEndTime);
            }
            else if (f.Fills)
                reloadStartTime = reloadEndTime = autoReloadStartTime = autoReloadEndTime = 0;
        }
    }
}
