namespace Engine;

/// <summary>Something visible in a rectangle, tinted and faded as a whole.</summary>
public abstract class Graphic : Component
{
    private static readonly int GreyId = Material.Id("_EffectAmount");

    private Color _tint = Color.White;
    private Color _tintFrom;
    private double _fadeStart;
    private float _fadeLength;
    private bool _fadeIsReal;
    private UiRect? _rect;

    [Authored]
    public virtual Color Color { get; set; } = Color.White;

    /// <summary>Multiplied over the colour and kept apart from it; buttons and lists use it.</summary>
    public Color Tint
    {
        get
        {
            if (_fadeLength <= 0)
                return _tint;
            var gone = (float)((_fadeIsReal ? Clock.Real : Clock.Now) - _fadeStart) / _fadeLength;
            if (gone < 1)
                return Color.Lerp(_tintFrom, _tint, gone);
            _fadeLength = 0;
            return _tint;
        }
        set
        {
            _tint = value;
            _fadeLength = 0;
        }
    }

    /// <summary>Takes pointers where it is on top.</summary>
    [Authored]
    public virtual bool IsTarget { get; set; } = true;

    /// <summary>An effect over the picture; the shader "grey" or <c>_EffectAmount</c> takes its colours out.</summary>
    [Authored]
    public virtual Material? Material { get; set; }

    public UiRect Rect => _rect.Exists() ? _rect : _rect = UiRect.Of(Object);

    /// <summary>Takes the tint to another colour. Without time it changes at once.</summary>
    public virtual void FadeTint(Color to, float seconds, bool realTime, Channels which)
    {
        var from = Tint;
        if ((which & Channels.Rgb) == 0)
            to = _tint.WithAlpha(to.A);
        if ((which & Channels.Alpha) == 0)
            to = to.WithAlpha(_tint.A);
        _tintFrom = from;
        _tint = to;
        _fadeLength = seconds;
        _fadeIsReal = realTime;
        _fadeStart = realTime ? Clock.Real : Clock.Now;
    }

    /// <summary>Tells that what it shows, or the room it needs, is another than before.</summary>
    public virtual void Changed() => (Object?.PoseSource as UiRect)?.ContentChanged();

    /// <summary>How grey the material makes it, 0 to 1.</summary>
    internal float Grey =>
        !Material.Exists() ? 0
        : Material.Has(GreyId) ? Material.Get<float>(GreyId)
        : Material.Shader == "grey" ? 1
        : 0;

    internal override void Joined() => UiRect.Of(Object);

    internal virtual float ContentWidth() => 0;

    internal virtual float ContentHeight(float width) => 0;

    internal virtual void Resized() { }

    /// <summary>Paints into a space with the rectangle's upper left corner at 0, y down.</summary>
    internal virtual void Paint(UiBrush brush) { }
}
