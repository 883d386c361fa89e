/*
 * Casts an aura about every 0.15 seconds for one owner. Settings come first, then SetCaster, which
 * may write the origin into them; after that, Update must be called regularly. Update checks the
 * time limit and the owner, then passes the settings to the static methods, which pick the
 * characters around the origin and decide for each whether he gets the buffs. These methods hold
 * no caster's state, so they also work without an instance.
 */
using KNet;

namespace Game;

/// <summary>Regularly gives buffs to the characters around a point.</summary>
public sealed class AuraBuffCaster
{
    public const float CastInterval = 0.15f;

    /// <summary>
    /// Shared by all casters and filled only during one ApplyBuffsInRadius call. A nested call from
    /// within the loop would change the list while it is being enumerated, which throws.
    /// </summary>
    private static readonly List<Character> Around = [];

    public AuraBuffSettings Settings;
    private float _timeToApply = 5;
    /// <summary>
    /// Stays false until SetTimeToApplyEffect is called. Until then the aura has no time limit, and
    /// the 5 seconds below don't count down.
    /// </summary>
    private bool _useTimeout;
    private Character? _owner;
    private TeamId _ownerTeamId = TeamId.NONE;
    private float _timeToApplyLocal = 5;
    private float _castIntervalTimer;

    /// <summary>
    /// Assign Settings before this call, because a later assignment would replace the origin set
    /// here. The team is read once, at this moment. A missing caster leaves the old team and
    /// origin, but stops the casts.
    /// </summary>
    public void SetCaster(Character? caster)
    {
        _owner = caster;
        if (!caster.Exists())
            return;
        _ownerTeamId = caster.GetTeamId();
        if (Settings.useCasterAsOrigin)
            Settings.castOrigin = caster.Object;
    }

    public void SetCastOrigin(SceneObject origin)
    {
        Settings.castOrigin = origin;
        Settings.useCasterAsOrigin = false;
    }

    public void SetTimeToApplyEffect(float seconds)
    {
        _timeToApply = _timeToApplyLocal = seconds;
        _useTimeout = true;
    }

    /// <summary>
    /// Restarts the time after which the aura ends. With <paramref name="fullReset"/>, the aura ends now.
    /// </summary>
    public void ResetTimer(bool fullReset) => _timeToApplyLocal = fullReset ? 0 : _timeToApply;

    public bool IsDisabledByTimeout() => _useTimeout && _timeToApplyLocal <= 0;

    /// <summary>Whether the time is up, or the owner is dead or gone.</summary>
    public bool IsOver => IsDisabledByTimeout() || !_owner.Exists() || _owner.IsDead;

    public void Update(float dt)
    {
        if (NetworkEnviroment.IsClient || !Settings.castOrigin.Exists())
            return;
        if (_useTimeout)
        {
            if (_timeToApplyLocal < 0)
                return;
            _timeToApplyLocal -= dt;
        }
        // The time limit has already been counted down above, so it also runs while the owner is
        // immune or in a vehicle. Only the casts pause.
        if (!_owner.Exists() || _owner.IsDead || _owner.Health.IsImmune())
            return;
        if (!Settings.useInVehicle && _owner.IsInsideVehicle())
            return;
        _castIntervalTimer -= dt;
        if (_castIntervalTimer >= 0)
            return;
        // Adding the interval instead of setting it keeps the overshoot, so the average rate
        // holds. With steps of 0.02, the first cast leaves 0.13 and the next comes seven steps
        // later, at -0.01.
        _castIntervalTimer += CastInterval;
        ApplyBuffsInRadius(Settings.castOrigin.Position, _owner, _ownerTeamId, Settings);
    }

    /// <summary>
    /// Gives the buffs once to all characters in the radius for whom they are meant. Returns the number of these
    /// characters.
    /// </summary>
    public static int ApplyBuffsInRadius(
        Vector3 position,
        Character? owner,
        TeamId ownerTeam,
        in AuraBuffSettings settings
    )
    {
        CharactersAround.FindBelow(position, settings.radius, Around);
        int count = 0;
        foreach (Character character in Around)
            if (!settings.useExceptCaster || character != owner)
                count += ApplyBuffsToPlayer(settings, owner, ownerTeam, character) ? 1 : 0;
        Around.Clear();
        // With useExceptCaster, the caster was left out of the loop and gets the buffs only if
        // somebody else did. He is then counted too: two allies and the caster give 3.
        if (count > 0 && settings.useExceptCaster && owner.Exists())
            count += ApplyBuffsToPlayer(settings, owner, ownerTeam, owner) ? 1 : 0;
        return count;
    }

    /// <summary>Gives the buffs to one character, if the settings include him.</summary>
    public static bool ApplyBuffsToPlayer(
        in AuraBuffSettings settings,
        Character? owner,
        TeamId ownerTeam,
        Character? target
    )
    {
        if (!target.Exists() || !owner.Exists())
            return false;
        bool isCaster = target == owner;
        if (isCaster && !settings.applyToCaster)
            return false;
        // The caster normally belongs to ownerTeam, so he needs applyToAllies as well as
        // applyToCaster.
        if (target.GetTeamId() == ownerTeam ? !settings.applyToAllies : !settings.applyToEnemies)
            return false;
        // If an exception occurs for one character, the others still get their buffs.
        try
        {
            ImpactDealer dealer = new(owner, null, DamageType.None);
            int now = NetworkEnviroment.TimeManager.CurrentTime;
            if (settings.buffsToApplyOverride is { Count: > 0 } generated)
            {
                foreach (AbilityGeneratedBuffInfo info in generated)
                    if (info != null)
                        target.buffLogic.ApplyAbilityGeneratedBuffFromData(info, dealer);
            }
            else if (settings.buffsToApply is { } buffs)
                foreach (BuffId id in buffs)
                    target.buffLogic.ApplyBuff(id, now, dealer);
            if (settings.casterEffect.value > 0 && !isCaster)
                owner
                    .effect.OrNull()
                    ?.Play(
                        settings.casterEffect,
                        settings.casterEffectTime,
                        1,
                        Vector3.Zero,
                        Quaternion.Identity
                    );
            return true;
        }
        catch (Exception e)
        {
            Logger.LogException(e, target);
            return false;
        }
    }
}
