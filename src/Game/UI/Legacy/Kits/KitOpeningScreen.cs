using Game.UI2;

namespace Game.UI;

/// <summary>Opens a kit and reveals its rewards one by one.</summary>
public sealed class KitOpeningScreen : AbstractScreen
{
    private sealed record Kit(SceneObject? Body, SceneObject? Effect);

    [Authored]
    private SceneObject _skipAnimationButton = null!;

    [Authored]
    private FadeGroup _continueButtonFadeGroup = null!;

    /// <summary>Glow behind the continue button.</summary>
    [Authored]
    private FXFadeGroup? _continueButtonFXFadeGroup;

    /// <summary>Parent of the kits' models.</summary>
    [Authored]
    private SceneObject _kitsRoot = null!;

    /// <summary>Used for kits without a model of their own.</summary>
    [Authored]
    private ChestView _chest = null!;

    [Authored]
    private string _kitIdleAnimationName = "Idle";

    [Authored]
    private string _kitOpenAnimationName = "Open";

    [Authored]
    private float _kitOpenTime = 1;

    [Authored]
    private InfiniteScrollContent _rewardsScroll = null!;

    [Authored]
    private float _rewardFlyInTime = 0.5f;

    [Authored]
    private float _rewardStayTime = 0.2f;

    [Authored]
    private float _rewardFlyOutTime = 0.2f;

    [Authored]
    private float _rewardFlyBackTime = 0.5f;

    [Authored]
    private Curve _rewardFlyInCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private Curve _rewardFlyOutCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private Curve _rewardFlyBackCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private AudioClipPlayer? _kitOpenAudioPlayer;

    [Authored]
    private AudioClipPlayer? _rewardsAudioPlayer;

    [Authored]
    private Color _ambientColor = Color.White;

    private readonly Dictionary<KitId, Kit> _kits = [];
    private readonly List<Emitter> _currentKitParticleSystems = [];
    private Animator? _currentKitAnimator;
    private KitData? _kitData;
    private KitItemsListData.Reward[] _rewards = [];
    private Action? _callback;
    private float _kitTimer;
    private bool _isAnimationSkiped,
        _continueClicked;
    private Color _oldColor;

    private Kit? CurrentKit => _kitData == null ? null : _kits[_kitData.id];

    public static Color AmbientColor
    {
        get => SceneLighting.AmbientSky;
        set => SceneLighting.AmbientSky = value;
    }

    /// <summary>Call this before the screen opens.</summary>
    /// <param name="callback">Called on continue; if null, the previous screen opens.</param>
    public void SetData(KitData? data, KitItemsListData.Reward[] rewards, Action? callback)
    {
        if (data != null && !_kits.ContainsKey(data.id))
            _kits[data.id] = new(Make(data.asset, _kitsRoot), Make(data.effect, Object));
        _continueClicked = false;
        (_kitData, _rewards, _callback) = (data, rewards, callback);

        static SceneObject? Make(SceneObject? template, SceneObject parent) =>
            template.Exists() ? SceneObjectUtils.Instantiate(template, parent, false) : null;
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        _oldColor = AmbientColor;
        AmbientColor = _ambientColor;
        HideKits();
        _currentKitParticleSystems.Clear();
        _currentKitAnimator = null;
        if (CurrentKit?.Body is { } body)
        {
            body.IsActive = true;
            _currentKitAnimator = body.GetBelow<Animator>();
            _currentKitAnimator?.Play(_kitIdleAnimationName);
            _currentKitAnimator?.Advance(1);
            body.GetAll(_currentKitParticleSystems, Search.Below);
            foreach (Emitter emitter in _currentKitParticleSystems)
                emitter.Stop();
        }
        _chest.Object.IsActive = CurrentKit?.Body == null;
        if (_chest.Object.IsActive)
            _chest.Show(
                _kitData is { chestVisual: > 0 } kit
                    ? kit.chestVisual
                    : KitData.ChestVisualType.lootbox_common,
                UIConfig.Instance.GetRarityColorSet(_kitData?.rarity ?? default).color
            );
        _isAnimationSkiped = false;
        _rewardsScroll.SetData([]);
        ShowContinueButton(false, true);
        Run(OpenKit());
    }

    private void HideKits()
    {
        _chest.Hide();
        foreach (Kit kit in _kits.Values)
        {
            UiElements.Show(kit.Body, false);
            UiElements.Show(kit.Effect, false);
        }
    }

    private IEnumerator<Wait> OpenKit()
    {
        _skipAnimationButton.IsActive = true;
        _currentKitAnimator?.Play(_kitOpenAnimationName);
        foreach (Emitter emitter in _currentKitParticleSystems)
            emitter.Play();
        _kitOpenAudioPlayer.OrNull()?.Play();
        for (_kitTimer = _kitOpenTime; _kitTimer > 0; _kitTimer -= Clock.Delta)
            yield return Wait.Frame;

        if (CurrentKit?.Body == null)
            _chest.Open();

        InfiniteScrollContent list = _rewardsScroll;
        list.SetData([.. _rewards.Select(reward => (object)reward)]);
        // Offsets accumulate along the list: each reward starts one viewport width after the previous one.
        float window = list.Viewport.Rect.Width,
            item = list.GetItemSize(0).X,
            step = window + item + list.Padding;
        for (int i = 0; i < _rewards.Length; i++)
            list.SetOffset(i, step);
        list.UpdateContent();
        float offset = window - list.StretchContentValue / 2 - list.Margin;
        for (int i = 0; i < _rewards.Length && !_isAnimationSkiped; i++)
        {
            list.SetOffset(0, offset - (window + item) / 2, _rewardFlyInTime, _rewardFlyInCurve);
            UiElements.Restart(CurrentKit?.Effect);
            _rewardsAudioPlayer.OrNull()?.Play();
            yield return Wait.For(Pass(_rewardFlyInTime + _rewardStayTime));
            if (_isAnimationSkiped || i == _rewards.Length - 1)
                break;
            offset -= step + item + list.Padding;
            list.SetOffset(0, offset, _rewardFlyOutTime, _rewardFlyOutCurve);
            yield return Wait.For(Pass(_rewardFlyOutTime));
        }
        for (int i = 0; i < _rewards.Length; i++)
            list.SetOffset(
                i,
                0,
                _isAnimationSkiped ? 0 : _rewardFlyBackTime * _rewards.Length,
                _rewardFlyBackCurve
            );
        _skipAnimationButton.IsActive = false;
        ShowContinueButton(true, false);
    }

    private void ShowContinueButton(bool show, bool immediately)
    {
        _continueButtonFadeGroup.SetActive(show, immediately, false);
        _continueButtonFXFadeGroup.OrNull()?.SetActive(show, immediately, false);
    }

    private IEnumerator<Wait> Pass(float seconds)
    {
        for (; seconds > 0 && !_isAnimationSkiped; seconds -= Clock.Delta)
            yield return Wait.Frame;
    }

    [CalledByContent]
    private void Skip()
    {
        _currentKitAnimator?.Advance(Math.Max(_kitTimer, 0));
        foreach (Emitter emitter in _currentKitParticleSystems)
        {
            emitter.Advance(Math.Max(_kitTimer, 0));
            emitter.Play();
        }
        _kitOpenAudioPlayer.OrNull()?.Stop(0.1f);
        _kitTimer = 0;
        _isAnimationSkiped = true;
    }

    [CalledByContent]
    private void Continue()
    {
        if (_continueClicked)
            return;
        _continueClicked = true;
        if (_callback != null)
            _callback();
        else
            UIManager.Instance.ActivatePreviousScreen();
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        _rewardsScroll.UpdateContent();
    }

    public override void Disable()
    {
        base.Disable();
        AmbientColor = _oldColor;
        HideKits();
        _continueButtonFXFadeGroup.OrNull()?.SetActive(false, true, false);
        _skipAnimationButton.IsActive = false;
        StopTasks();
    }
}
