namespace Game;

/// <summary>Affects the characters around its owner immediately.</summary>
public abstract class AroundAbility : AbstractAbility
{
    /// <summary>Played on each affected character.</summary>
    [Authored]
    private FxId _targetEffect;

    [Authored]
    private int _targetEffectTime = 1;

    [Authored]
    protected float _useProbability = 0.3f;

    protected readonly List<Character> _around = [];

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    protected void ShowOn(Character target) => PlayOn(target, _targetEffect, _targetEffectTime);
}
