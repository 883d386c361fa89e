namespace Game;

/// <summary>The buffs of an aura, and who gets them.</summary>
public struct AuraBuffSettings
{
    [Authored]
    public bool applyToCaster,
        applyToAllies,
        applyToEnemies,
        useCasterAsOrigin,
        useExceptCaster,
        useInVehicle;

    [Authored]
    public float radius;

    [Authored]
    public List<BuffId>? buffsToApply;

    /// <summary>If not empty, used instead of <see cref="buffsToApply"/>.</summary>
    public List<AbilityGeneratedBuffInfo>? buffsToApplyOverride;

    [Authored]
    public SceneObject? castOrigin;

    [Authored]
    public FxId casterEffect;

    [Authored]
    public float casterEffectTime;
}
