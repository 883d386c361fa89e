using Game.Meta;

namespace Game.UI;

// Members of the squad that sent the invitation.
public sealed partial class NotificationMessage
{
    public struct GroupInfoItem
    {
        /// <summary>Shown for an empty slot.</summary>
        public SceneObject slot;
        public Text slotLabel;
        public GroupInfoElement element;
    }

    [Authored]
    private Button _groupInfoButton = null!;

    [Authored]
    private UiRect _groupInfoRoot = null!;

    [Authored]
    private Vector2 _groupInfoOffset;

    [Authored]
    private float _groupInfoTimeIn = 0.3f;

    [Authored]
    private float _groupInfoTimeOut = 0.3f;

    [Authored]
    private Curve _groupInfoCurveIn = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private Curve _groupInfoCurveOut = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private GroupInfoItem[] _groupInfoItems = [];

    private bool _groupInfoEnabled;
    private Vector2 _groupInfoStartPosition;
    private Vector2 _groupInfoEndPosition;
    private Coroutine? _unfolding;

    public void OnGroupInfo()
    {
        _unfolding?.Stop();
        _unfolding = Run(ShowGroupInfo(!_groupInfoEnabled));
    }

    private void FoldGroupInfo()
    {
        _unfolding?.Stop();
        if (!_groupInfoEnabled)
            return;
        _groupInfoEnabled = false;
        _unfolding = Run(
            Slide(
                _groupInfoRoot,
                _groupInfoRoot.AnchoredPosition,
                _groupInfoStartPosition,
                _groupInfoCurveOut,
                _timeOut
            )
        );
    }

    private IEnumerator<Wait> ShowGroupInfo(bool unfold)
    {
        LetAnswer(false);
        _groupInfoEnabled = unfold;
        yield return Wait.For(
            Slide(
                _groupInfoRoot,
                unfold ? _groupInfoStartPosition : _groupInfoEndPosition,
                unfold ? _groupInfoEndPosition : _groupInfoStartPosition,
                unfold ? _groupInfoCurveIn : _groupInfoCurveOut,
                unfold ? _groupInfoTimeIn : _groupInfoTimeOut
            )
        );
        LetAnswer(true);
    }

    public void SetupGroupInfo(GroupInfo? group)
    {
        if (group == null)
            return;
        AccountInfo[] members = [group.leader, .. group.members];
        for (int i = 0; i < _groupInfoItems.Length; i++)
        {
            GroupInfoItem item = _groupInfoItems[i];
            item.slotLabel.Value = $"{TextsManager.GetText("friends_screen_slot")} {i + 1}";
            item.element.Object.IsActive = i < members.Length;
            item.slot.IsActive = i >= members.Length;
            if (i >= members.Length)
                continue;
            AccountInfo member = members[i];
            item.element.SetData(
                new(member.avatarId),
                member.name,
                PlayerProgressionConfig.Instance.GetLevel(member.experience),
                member.rating
            );
        }
    }
}
