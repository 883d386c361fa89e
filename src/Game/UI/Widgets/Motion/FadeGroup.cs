namespace Game.UI;

/// <summary>Shows and hides a part of the interface by fading all its graphics, each to its own authored opacity.</summary>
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

    /// <summary>Leaves the graphics of its own object alone.</summary>
    [Authored]
    private bool _fadeChildsOnly;

    [Authored]
    private float _fadeTime = 0.1f;

    [Authored]
    private float _enableDelay;

    [Authored]
    private float _disableDelay;

    /// <summary>What is hidden takes no pointers.</summary>
    [Authored]
    private bool _modifyRaycastTarget = true;

    /// <summary>Switches a graphic off while it is invisible.</summary>
    [Authored]
    private bool _modifyEnable;

    private readonly List<FadeGroup> _fadeGroups = [];
    private readonly List<Data> _data = [];
    private bool _isInited;
    private bool _enabled;

    // A group above has faded over this one: its state says nothing about what is seen.
    private bool _changed;

    public float FadeTime => _fadeTime;
    public bool Enabled => _enabled;

    protected override void OnWake() => Init(false);

    /// <summary>Takes in the graphics as they are authored; again if forced.</summary>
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

    /// <param name="immediately">Without a fade.</param>
    /// <param name="check">Does nothing if it is in that state already.</param>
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
