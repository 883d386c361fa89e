namespace Game;

/// <summary>Which buffs go to whom around a point.</summary>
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

    /// <summary>Used instead of the buffs above when there are any.</summary>
    public List<AbilityGeneratedBuffInfo>? buffsToApplyOverride;

    [Authored]
    public SceneObject? castOrigin;

    [Authored]
    public FxId casterEffect;

    [Authored]
    public float casterEffectTime;
}
