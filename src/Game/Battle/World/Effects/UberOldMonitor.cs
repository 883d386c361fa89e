namespace Game;

/// <summary>
/// Post-processing effect: blur at the edges, desaturation and fade to black, controlled by the HUD.
/// </summary>
public sealed class UberOldMonitor : ImageEffect
{
    private static readonly int BlurSize = Material.Id("_BlurSize"),
        BlurArea = Material.Id("_BlurArea"),
        BlurForce = Material.Id("_BlurForce"),
        Desaturate = Material.Id("_Desaturate"),
        Fade = Material.Id("_Fade"),
        Blurred = Material.Id("_Blurred");

    [Authored]
    public float tiltShiftBlurArea = 1;

    [Authored]
    public float tiltShiftBlurSize = 5;

    // From 0 to 1.
    public float blurForce;
    public float desaturate;
    public float fade;

    [Authored]
    private string _uberOldMinitorShader = "monitor";

    /// <summary>Renders the scene at the resolution of the graphics preset, then scales it up.</summary>
    [Authored]
    private bool _useScale;

    private Camera _camera = null!;
    private float _renderScaleFactor = 1;
    private Rect _originalRect;
    private bool _isActive;

    /// <summary>While inactive, the effect costs nothing unless it scales.</summary>
    public bool IsActive
    {
        get => _isActive;
        set
        {
            _isActive = value;
            if (!_useScale)
                IsEnabled = value;
        }
    }

    protected override void OnWake()
    {
        LocalSettings.OnChanged += UpdateScaleFactor;
        Material = new(_uberOldMinitorShader, new(1, 1, 1));
        _camera = Object.Get<Camera>()!;
        _originalRect = _camera.View;
        if (_useScale)
            _camera.BeforeDraw += Shrink;
        UpdateScaleFactor();
    }

    protected override void OnDestroyed()
    {
        LocalSettings.OnChanged -= UpdateScaleFactor;
        if (!_camera.Exists())
            return;
        _camera.BeforeDraw -= Shrink;
        _camera.View = _originalRect;
    }

    private void UpdateScaleFactor() =>
        _renderScaleFactor = GraphicsQualityManager.GetCurrentQualityLevel()?.renderDownscale ?? 1;

    private void Shrink() =>
        _camera.View = new(
            _originalRect.X,
            _originalRect.Y,
            _originalRect.Width * _renderScaleFactor,
            _originalRect.Height * _renderScaleFactor
        );

    protected override void OnImage(ImagePasses p)
    {
        if (_useScale)
            _camera.View = _originalRect;
        if (!_isActive && _useScale)
        {
            p.Draw(p.Source, p.Target, -1);
            return;
        }
        bool blurs = LocalSettings.Instance.ShowInGameInterface;
        Material.Set(BlurSize, blurs ? MathF.Max(0, tiltShiftBlurSize) : 0);
        Material.Set(BlurArea, blurs ? tiltShiftBlurArea : 0);
        Material.Set(BlurForce, blurs ? blurForce : 0);
        Material.Set(Desaturate, desaturate);
        Material.Set(Fade, fade);
        RenderTexture half = p.Temporary(p.Source.Width / 2, p.Source.Height / 2);
        p.Draw(p.Source, half, 0);
        Material.Set(Blurred, half);
        p.Draw(p.Source, p.Target, 1);
    }
}
