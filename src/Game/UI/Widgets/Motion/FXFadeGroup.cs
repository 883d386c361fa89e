/*
 * Fades the models and mesh elements below its object by writing the alpha of one material colour.
 * Init collects them once, then applies _enabledAtAwake without a fade. SetActive stops a running
 * fade and either applies the target opacity directly or starts the coroutine that blends towards
 * it. Both ways end in Apply, which does the writing and records the opacity in _alpha.
 */
namespace Game.UI;

/// <summary>Fades the meshes of an effect in and out by a colour of their materials.</summary>
public sealed class FXFadeGroup : Component
{
    [Authored]
    private bool _enabledAtAwake;

    [Authored]
    private float _fadeTime = 0.1f;

    [Authored]
    private float _enableDelay;

    [Authored]
    private float _disableDelay;

    /// <summary>Disables models while they are invisible.</summary>
    [Authored]
    private bool _modifyEnable;

    /// <summary>Opacity while visible.</summary>
    [Authored]
    private float _initialAlpha = 1;

    [Authored]
    private string _colorField = "_Color";

    private readonly List<Model> _meshes = [];
    private readonly List<CustomMeshUIElement> _elements = [];
    private bool _isInited;
    private float _alpha;
    private int _color;

    public float FadeTime => _fadeTime;
    public bool Enabled { get; private set; }

    protected override void OnWake() => Init();

    private void Init()
    {
        if (_isInited)
            return;
        // Has to be set before the call to SetActive below, which calls Init again and would
        // otherwise recurse without end.
        _isInited = true;
        _color = Material.Id(_colorField);
        Object.GetAll(_meshes, Search.Below, true);
        Object.GetAll(_elements, Search.Below, true);
        SetActive(_enabledAtAwake, true, false);
    }

    public void SetActive(bool enabled, bool immediately = false, bool check = true)
    {
        // On a first call, Init applies _enabledAtAwake, and the check below compares with that
        // state.
        Init();
        if (check && Enabled == enabled)
            return;
        Enabled = enabled;
        StopTasks();
        float target = enabled ? _initialAlpha : 0;
        if (immediately || !Object.IsActiveInTree)
            Apply(target);
        else
            Run(Fade(target, enabled ? _enableDelay : _disableDelay));
    }

    private IEnumerator<Wait> Fade(float target, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        // Starting at the current opacity avoids a jump when a fade is reversed midway: from 0.4
        // to 0, half of _fadeTime gives 0.2. Even a short way takes the whole _fadeTime.
        float start = _alpha;
        for (float timer = 0; timer < _fadeTime; )
        {
            yield return Wait.Frame;
            timer += Clock.RealDelta;
            Apply(start + (target - start) * Math.Min(timer / _fadeTime, 1));
        }
        Apply(target);
    }

    private void Apply(float alpha)
    {
        _alpha = alpha;
        foreach (Model mesh in _meshes)
        {
            // Models can be destroyed after Init has collected them.
            if (!mesh.Exists())
                continue;
            foreach (Material material in mesh.Materials)
                Fade(material, alpha);
            // Enabled from the first step above 0 and disabled only at 0, so both fades stay
            // visible throughout.
            if (_modifyEnable)
                mesh.IsEnabled = alpha > 0;
        }
        foreach (CustomMeshUIElement element in _elements)
        {
            if (!element.Exists())
                continue;
            Fade(element.OwnMaterial, alpha);
            element.Changed();
            if (_modifyEnable)
                element.IsEnabled = alpha > 0;
        }
    }

    private void Fade(Material? material, float alpha)
    {
        // Materials without the colour property are left alone, and the others keep their red,
        // green and blue.
        if (material.Exists() && material.Has(_color))
            material.Set(_color, material.Get<Color>(_color).WithAlpha(alpha));
    }
}
