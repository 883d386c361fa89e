namespace Game;

/// <summary>Gives buffs to the characters around a point at a steady interval.</summary>
public sealed class AuraBuffCaster
{
    public const float CastInterval = 0.15f;

    public AuraBuffSettings Settings;

    [Pending("whose aura it is")]
    public void SetCaster(Character caster) { }

    [Pending("where it is")]
    public void SetCastOrigin(SceneObject origin) { }

    [Pending("how long it lasts")]
    public void SetTimeToApplyEffect(float seconds) { }

    [Pending("begins anew")]
    public void ResetTimer(bool fullReset) { }

    [Pending("whether its time is over")]
    public bool IsDisabledByTimeout() => false;

    [Pending("sweeps when it is time")]
    public void Update(float dt) { }

    [Pending("buffs one character if the rules allow")]
    public static bool ApplyBuffsToPlayer(
        in AuraBuffSettings settings,
        Character? owner,
        TeamId ownerTeam,
        Character target
    ) => false;

    [Pending("buffs everybody around once")]
    public static int ApplyBuffsInRadius(
        Vector3 position,
        Character? owner,
        TeamId ownerTeam,
        in AuraBuffSettings settings
    ) => 0;
}
