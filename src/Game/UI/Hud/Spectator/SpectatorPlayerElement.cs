/*
 * Represents one player in the spectator's row and remembers which of his characters was shown
 * last. SetTargets hands over the characters and forgets the old choice; UpdateView then picks the
 * current one and refreshes name, health, colour and money case mark. LastTarget is null between
 * these two calls, so UpdateView has to run before it is read.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>A button for a player whom a spectator can follow.</summary>
public sealed class SpectatorPlayerElement : Component
{
    /// <summary>
    /// Opacity of a player who isn't being followed.
    /// </summary>
    private const float Apart = 0.7f;

    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _targetName = null!;

    /// <summary>Marks the player who is being followed.</summary>
    [Authored]
    private Image _targetIndicator = null!;

    [Authored]
    private Image _healthBarValue = null!;

    [Authored]
    private Image _healthBarBack = null!;

    [Authored]
    private SceneObject _healthBarGroup = null!;

    [Authored]
    private Image _bagIndicator = null!;

    [Authored]
    private CanvasGroup _canvasGroup = null!;

    /// <summary>The player's avatars, one per preset.</summary>
    private Character[]? _targets;
    private Character? _lastTarget;

    public event Action? OnClick;

    public Character? LastTarget => _lastTarget.OrNull();

    /// <summary>
    /// The lambda looks up OnClick at the time of the click, so handlers added after waking are
    /// called too.
    /// </summary>
    protected override void OnWake() => _button.Clicked.Add(() => OnClick?.Invoke());

    public void SetTargets(Character[]? characters) => (_targets, _lastTarget) = (characters, null);

    public void UpdateView(Character? target)
    {
        // A button without a player returns below and so remains invisible.
        _canvasGroup.Alpha = 0;
        _canvasGroup.Blocks = _targets != null;
        if (_targets == null)
            return;
        // Prefers the active avatar, then the one shown before, then the first. While no avatar is
        // active the button thus keeps its last one. The array must not be empty.
        _lastTarget = Array.Find(_targets, c => c.battleLogic.sync.isActiveAvatar)
            ?? _lastTarget
            ?? _targets[0];
        UiElements.WriteName(_targetName, _lastTarget.battleLogic.playerName);
        if (_lastTarget.GetTeamId() == TeamId.GANG)
            _healthBarBack.Color = UIConfig.Instance.orangeColor;
        else if (_lastTarget.GetTeamId() == TeamId.SWAT)
            _healthBarBack.Color = UIConfig.Instance.lightBlueColor;
        // Any of the player's avatars counts, not just the one shown here.
        bool isFollowed = target.Exists() && Array.IndexOf(_targets, target) >= 0;
        _targetIndicator.IsEnabled = isFollowed;
        _canvasGroup.Alpha = isFollowed ? 1 : Apart;
        _healthBarGroup.IsActive = !_lastTarget.IsDead;
        _healthBarValue.FillAmount = _lastTarget.GetHealthNormalized();
        _bagIndicator.IsEnabled = _lastTarget.picker.OrNull()?.GetItem(PickableItemType.MoneyCase) != null;
    }
}
