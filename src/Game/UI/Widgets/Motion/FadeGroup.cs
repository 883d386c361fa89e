namespace Game.UI;

/// <summary>Fades all graphics of a UI element in and out, each to its own configured opacity.</summary>
public class FadeGroup : Component
{
    private sealed class Data
    {
        public required Graphic graphic;
        public float initalAlpha,
            startAlpha,
            targetAlpha;
        public bool raycastTarget;
    }

    [Authored]
    private bool _enabledAtAwake;

    /// <summary>Excludes the graphics on its own object.</summary>
    [Authored]
    private bool _fadeChildsOnly;

    [Authored]
    private float _fadeTime = 0.1f;

    [Authored]
    private float _enableDelay;

    [Authored]
    private float _disableDelay;

    /// <summary>Ignores pointer events while hidden.</summary>
    [Authored]
    private bool _modifyRaycastTarget = true;

    /// <summary>Disables graphics while they are invisible.</summary>
    [Authored]
    private bool _modifyEnable;

    private readonly List<FadeGroup> _fadeGroups = [];
    private readonly List<Data> _data = [];
    private bool _isInited;
    private bool _enabled;

    // A parent group has faded the same graphics, so the state of this group no longer matches what is visible.
    private bool _changed;

    public float FadeTime => _fadeTime;
    public bool Enabled => _enabled;

    protected override void OnWake() => Init(false);

    /// <summary>Collects the graphics and their opacity.</summary>
    /// <param name="force">Repeats it.</param>
    public void Init(bool force)
    {
        if (_isInited && !force)
            return;
        _isInited = true;
        Object.IsActive = true;
        List<Graphic> graphics = [];
        List<FadeGroup> groups = [];
        if (!_fadeChildsOnly)
            Object.GetAll(graphics, Search.Below, true);
        foreach (SceneObject child in Object.Children)
        {
            if (_fadeChildsOnly && child.IsActive)
                child.GetAll(graphics, Search.Below);
            if (child.IsActive)
                child.GetAll(groups, Search.Below);
        }
        _fadeGroups.Clear();
        _fadeGroups.AddRange(groups);
        _data.Clear();
        foreach (Graphic graphic in graphics)
            _data.Add(
                new()
                {
                    graphic = graphic,
                    initalAlpha = graphic.Color.A,
                    raycastTarget = graphic.IsTarget,
                }
            );
        SetActive(_enabledAtAwake, true, false);
    }

    /// <param name="immediately">Skips the fade.</param>
    /// <param name="check">Does nothing if the group is already in this state.</param>
    public void SetActive(bool enabled, bool immediately = false, bool check = true)
    {
        Init(false);
        if (check && !_changed && _enabled == enabled)
            return;
        _changed = false;
        _enabled = enabled;
        StopTasks();
        foreach (Data data in _data)
        {
            if (!data.graphic.Exists())
                continue;
            data.startAlpha = data.graphic.Color.A;
            data.targetAlpha = enabled ? data.initalAlpha : 0;
            if (_modifyRaycastTarget)
                data.graphic.IsTarget = enabled && data.raycastTarget;
        }
        if (immediately || !Object.IsActiveInTree)
            SetTargetAlpha();
        else
            Run(Fade(enabled));
        foreach (FadeGroup group in _fadeGroups)
            group._changed = true;
    }

    public void SetTargetAlpha() => Blend(1);

    public IEnumerator<Wait> Fade(bool enabled)
    {
        float delay = enabled ? _enableDelay : _disableDelay;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        for (float timer = 0; timer < _fadeTime; )
        {
            yield return Wait.Frame;
            timer += Clock.RealDelta;
            Blend(Math.Clamp(timer / _fadeTime, 0, 1));
        }
        SetTargetAlpha();
    }

    private void Blend(float part)
    {
        foreach (Data data in _data)
        {
            if (!data.graphic.Exists())
                continue;
            float alpha = data.startAlpha + (data.targetAlpha - data.startAlpha) * part;
            data.graphic.Color = data.graphic.Color.WithAlpha(alpha);
            if (_modifyEnable)
                data.graphic.IsEnabled = alpha > 0;
        }
    }
}
