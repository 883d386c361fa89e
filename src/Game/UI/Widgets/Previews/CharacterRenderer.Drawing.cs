namespace Game.UI;

// Renders the heroes into a texture, with separate lighting.
public sealed partial class CharacterRenderer
{
    [Authored]
    private AmbientMode _ambientMode = AmbientMode.Flat;

    [Authored]
    private Color _ambientColor = Color.White;

    /// <summary>Ambient colours of sky, equator and ground.</summary>
    [Authored]
    private Color[] _ambientColors = new Color[3];

    [Authored]
    private Texture? _cubemap;

    [Authored]
    private float _intensity = 0.65f;

    // Lights are enabled only while the preview camera renders, so that they don't affect the scene.
    [Authored]
    private SceneObject? _lightGroupTransform;

    [Authored]
    private SceneObject? _specialLightGroupTransform;

    [Authored]
    private bool _isSpecial;

    /// <summary>Moves the camera closer on wide screens.</summary>
    [Authored]
    private bool _adaptZPositionByAspect;

    [Authored]
    private Vector2 _aspectFrom = new(4, 3);

    [Authored]
    private Vector2 _aspectTo = new(16, 9);

    [Authored]
    private float _valueFrom;

    [Authored]
    private float _valueTo;

    private RenderTexture? _renderTexture;
    private SceneObject? _lights;
    private float _defaultCameraFOV;
    private int _width;
    private int _height;

    protected override void OnWake()
    {
        _defaultCameraFOV = _camera.Fov;
        _camera.IsEnabled = false;
        _camera.BeforeDraw += () => LightUp(_lights);
        _camera.AfterDraw += () => LightDown(_lights);
    }

    private void LightUp(SceneObject? lights)
    {
        if (_ambientMode == AmbientMode.Flat)
            _ambientColors[0] = _ambientColor;
        RenderTextureManager.SetRenderSettings(_ambientMode, _ambientColors, true);
        if (lights.Exists())
            lights.IsActive = true;
    }

    private void LightDown(SceneObject? lights)
    {
        RenderTextureManager.RestoreRenderSettings(_cubemap, _intensity);
        if (lights.Exists())
            lights.IsActive = false;
    }

    /// <summary>The texture that the heroes are rendered into each frame, in the size of the image that shows it.</summary>
    /// <returns>Null while no hero is visible.</returns>
    public RenderTexture? UpdateRenderTexture(bool changeFOV = false)
    {
        // A picture that is larger than the largest texture keeps its proportions.
        float scale = Math.Min(
            UIManager.Instance.CanvasScaler.Scale,
            (float)RenderTexture.MaxSide / Math.Max(Math.Max(_width, _height), 1)
        );
        int width = (int)(_width * scale),
            height = (int)(_height * scale);
        _lights = _isSpecial ? _specialLightGroupTransform : _lightGroupTransform;
        TryToAdaptCameraZPosition();
        if (width < 1 || height < 1 || !Object.IsActive)
            return null;
        if (_renderTexture != null && _renderTexture.Width == width && _renderTexture.Height == height)
            return _renderTexture;
        ReleaseTexture(_renderTexture);
        _renderTexture = RenderTextureManager.GetTexture(width, height, true);
        const float wide = 16f / 9;
        float aspect = App.ScreenSize.X / Math.Max(App.ScreenSize.Y, 1);
        _camera.Fov = changeFOV && aspect < wide ? _defaultCameraFOV / aspect * wide : _defaultCameraFOV;
        _camera.Target = _renderTexture;
        _camera.IsEnabled = true;
        return _renderTexture;
    }

    /// <summary>
    /// Shows the heroes in an image. While they are being loaded, it keeps showing the last ones, or is hidden if there
    /// were none.
    /// </summary>
    /// <param name="fillsScreen">A narrow window shows more above and below instead of cropping the sides.</param>
    public bool UpdateRenderTexture(Picture image, ref RenderTexture? texture, bool fillsScreen = false)
    {
        bool isReady = IsInitialized && WasInitCalled;
        if (fillsScreen)
            (_width, _height) = ((int)image.Rect.Rect.Width, (int)image.Rect.Rect.Height);
        if (isReady)
            image.Texture = texture = UpdateRenderTexture(changeFOV: fillsScreen);
        image.Object.IsActive = isReady || texture != null && texture == _renderTexture;
        return isReady;
    }

    /// <summary>Releases a live or thumbnail texture. Releasing it twice is harmless.</summary>
    public void ReleaseTexture(RenderTexture? texture)
    {
        if (texture == null)
            return;
        if (texture == _renderTexture)
        {
            _camera.IsEnabled = false;
            _camera.Target = _renderTexture = null;
        }
        else if (!_portraits.Remove(texture))
            return;
        RenderTextureManager.ReleaseTexture(texture);
    }

    private void TryToAdaptCameraZPosition()
    {
        if (!_adaptZPositionByAspect)
            return;
        float from = Aspect(_aspectFrom),
            to = Aspect(_aspectTo),
            z = 0;
        if (to != from)
            z = Math.Clamp(
                (to * _valueFrom - from * _valueTo - Aspect(App.ScreenSize) * (_valueFrom - _valueTo))
                    / (to - from),
                Math.Min(_valueFrom, _valueTo),
                Math.Max(_valueFrom, _valueTo)
            );
        _camera.Object.LocalPosition = _camera.Object.LocalPosition with { Z = z };

        static float Aspect(Vector2 size) => size.Y == 0 ? 0 : size.X / size.Y;
    }
}
