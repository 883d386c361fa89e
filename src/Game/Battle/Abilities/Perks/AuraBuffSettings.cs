namespace Game;

/// <summary>Which buffs an area applies, and to whom.</summary>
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

    /// <summary>Replaces the buffs above unless it is empty.</summary>
    public List<AbilityGeneratedBuffInfo>? buffsToApplyOverride;

    [Authored]
    public SceneObject? castOrigin;

    [Authored]
    public FxId casterEffect;

    [Authored]
    public float casterEffectTime;
}
