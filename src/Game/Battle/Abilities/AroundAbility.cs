namespace Game;

/// <summary>Works at once on the characters around its owner.</summary>
public abstract class AroundAbility : AbstractAbility
{
    /// <summary>Shown on whom it reaches.</summary>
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
