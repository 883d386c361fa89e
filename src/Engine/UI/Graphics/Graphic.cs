using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A visible UI element with a colour.</summary>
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

    /// <summary>Multiplied by the colour, and independent of it; controls use it for their state.</summary>
    public Color Tint
    {
        get
        {
            if (_fadeLength <= 0)
                return _tint;
            float gone = (float)((_fadeIsReal ? Clock.Real : Clock.Now) - _fadeStart) / _fadeLength;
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

    /// <summary>Receives pointer events if it is on top.</summary>
    [Authored]
    public virtual bool IsTarget { get; set; } = true;

    /// <summary>
    /// An effect on the graphic: the shader "grey" takes away half of its colour, the parameter <c>_EffectAmount</c> as
    /// much as it says.
    /// </summary>
    [Authored]
    public virtual Material? Material { get; set; }

    public UiRect Rect => _rect.Exists() ? _rect : _rect = UiRect.Of(Object);

    /// <summary>Fades the tint to a colour, or sets it at once if the duration is 0.</summary>
    public virtual void FadeTint(Color to, float seconds, bool realTime, Channels which)
    {
        Color from = Tint;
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

    /// <summary>To be called after a change of the content or its size: requests a repaint and a layout.</summary>
    public virtual void Changed() => (Object?.PoseSource as UiRect)?.ContentChanged();

    /// <summary>Desaturation by the material, 0 to 1.</summary>
    internal float Grey =>
        !Material.Exists() ? 0
        : Material.Has(GreyId) ? Material.Get<float>(GreyId)
        : Material.Shader == "grey" ? 0.55f
        : 0;

    internal override void Joined() => UiRect.Of(Object);

    internal virtual float ContentWidth() => 0;

    internal virtual float ContentHeight(float width) => 0;

    internal virtual void Resized() { }

    /// <summary>
    /// A fingerprint of everything that <see cref="Paint"/> uses apart from colours; 0 if that can't be told.
    /// </summary>
    internal virtual ulong Look(Vector2 size) => 0;

    /// <summary>The area that it may paint on, which can be larger than the rectangle.</summary>
    internal virtual SKRect Reach(Vector2 size) => new(0, 0, size.X, size.Y);

    // For KeptPictures.
    internal ulong LastLook;
    internal int CalmSince;

    /// <summary>Paints with the origin in the rectangle's upper left corner and y down.</summary>
    internal virtual void Paint(UiBrush brush) { }
}
