namespace Game;

/// <summary>An ability that immediately affects the characters around its owner.</summary>
public abstract class AroundAbility : AbstractAbility
{
    /// <summary>Effect played on each affected character.</summary>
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
