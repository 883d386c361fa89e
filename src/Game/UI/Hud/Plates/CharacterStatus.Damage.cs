using Game.UI2;

namespace Game.UI.GameScreenComponents;

// Damage numbers that rise above a character.
public sealed partial class CharacterStatus
{
    /// <summary>Shared by all plates.</summary>
    private static PoolContainer<CharacterStatusDamage>? _damagePool;
    private static CharacterStatusDamage? _damagePoolOf;

    static CharacterStatus() => App.Resetting += () => (_damagePool, _damagePoolOf) = (null, null);

    [Authored]
    private CharacterStatusDamage _damageTemplate = null!;

    [Authored]
    private SceneObject _damageScoreRoot = null!;

    /// <summary>Vertical movement in canvas units.</summary>
    [Authored]
    private float _damageAnimOffset = 50;

    [Authored]
    private float _damageAnimTime = 1;

    /// <summary>Seconds for older numbers to move up.</summary>
    [Authored]
    private float _newDamageOffsetTime = 0.2f;

    private Color _damageColor;
    private Coroutine? _offset;
    private (CharacterStatusDamage? number, int amount, long frame) _newest;

    /// <summary>
    /// The pellets of one shot are combined into one number, because separate numbers would cover the fight.
    /// </summary>
    public void ShowDamageScore(Health.ChangeInfo change)
    {
        if (!Object.IsActiveInTree)
            return;
        if (_newest.frame == Clock.Frame && _newest.number?.Object.Parent == _damageScoreRoot)
            _newest.number.Text.Value = (_newest.amount += change.delta).ToString();
        else
            Run(Rise(change.delta));
    }

    public void ClearDamageScore()
    {
        while (_damageScoreRoot.Children.Count > 0)
            _damagePool!.StoreItem(_damageScoreRoot.Children[0]);
    }

    private IEnumerator<Wait> Rise(int amount)
    {
        if (_damagePoolOf != _damageTemplate)
            _damagePool = new(_damagePoolOf = _damageTemplate);
        CharacterStatusDamage number = _damagePool!.GetItem(_damageScoreRoot);
        _newest = (number, amount, Clock.Frame);
        number.Text.Value = amount.ToString();
        number.Text.Color = _damageColor;
        number.Rect.AnchoredPosition = default;
        _offset?.Stop();
        _offset = Run(MoveOlderNumbersUp());
        number.Animated.InitAll();
        number.Animated.SetFinish(new(0, _damageAnimOffset));
        number.Animated.PlayAll(_damageAnimTime);
        yield return Wait.Seconds(_damageAnimTime);
        number.Animated.StopAll();
        // The plate may have been reassigned in the meantime.
        if (number.Object.Parent == _damageScoreRoot)
            _damagePool.StoreItem(number);
    }

    /// <summary>The newest number is at the bottom; each older one is a line higher.</summary>
    private IEnumerator<Wait> MoveOlderNumbersUp()
    {
        float height = _damageTemplate.Rect.Height;
        for (float left = _newDamageOffsetTime; left >= 0; left -= Clock.Step)
        {
            int last = _damageScoreRoot.Children.Count - 1;
            for (int i = 0; i < last; i++)
            {
                UiRect rect = _damageScoreRoot.Children[i].Get<UiRect>()!;
                float goal = height * (last - i);
                float y = rect.AnchoredPosition.Y;
                float step = left > Clock.Step ? MathF.Abs(goal - y) * Clock.Step / left : float.MaxValue;
                rect.AnchoredPosition = rect.AnchoredPosition with { Y = Ease.Toward(y, goal, step) };
            }
            yield return Wait.Step;
        }
    }
}
