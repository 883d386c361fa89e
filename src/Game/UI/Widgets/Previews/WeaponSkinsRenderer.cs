using Game.UI2;

namespace Game.UI;

/// <summary>
/// Renders a weapon or an ability's item into a texture: once for a thumbnail, or live for a view that rotates it.
/// </summary>
public sealed class WeaponSkinsRenderer : SkinRenderer
{
    public enum CameraType
    {
        Perspective,
        Orthographic,
    }

    /// <summary>What to render, and its size in canvas units.</summary>
    private sealed class RenderParams
    {
        public required WeaponGeometryData geometry;
        public WeaponSkinId skinId;
        public int width,
            height;
        public CameraType cameraType;
        public float fovMult = 1;
        public bool altPerspective;
        public Action<RenderTexture>? onReady;
        public RenderTexture? texture;
    }

    /// <summary>A model that is loaded on first use and cached.</summary>
    private sealed class Element
    {
        public SceneObject? model;
        public readonly List<Model> renderers = [];
    }

    // Default views for weapons without their own: from the side with the muzzle slightly up, or turned to the front.
    private const float Fov = 26;
    private static readonly Vector3 Side = new(0, 90, 14);
    private static readonly Vector3 AlternativeSide = new(0, 62, 14);

    [Authored]
    private Camera _camera = null!;

    [Authored]
    private SceneObject _root = null!;

    /// <summary>Enabled only while this camera renders.</summary>
    [Authored]
    private SceneObject? _light;

    [Authored]
    private AmbientMode _ambientMode = AmbientMode.Flat;

    /// <summary>Sky (or the flat colour), equator and ground.</summary>
    [Authored]
    private Color[] _ambientColors = new Color[3];

    private readonly Dictionary<WeaponGeometryId, Element> _elements = [];
    private readonly Queue<RenderParams> _cards = new();
    private RenderParams? _live;
    private Element? _shown;
    private bool _isPlaced;
    private Coroutine? _drawing;

    protected override void OnWake()
    {
        _camera.IsEnabled = false;
        _camera.BeforeDraw += () =>
        {
            RenderTextureManager.SetRenderSettings(_ambientMode, _ambientColors, true);
            SwitchLight(true);
        };
        _camera.AfterDraw += () =>
        {
            RenderTextureManager.RestoreRenderSettings();
            SwitchLight(false);
        };
    }

    private void SwitchLight(bool on)
    {
        if (_light.Exists())
            _light.IsActive = on;
    }

    /// <summary>Prepares a live view, which <see cref="UpdateRenderTexture"/> then renders each frame.</summary>
    public void Init(
        WeaponGeometryId geometryId,
        WeaponSkinId skinId,
        int width,
        int height,
        CameraType cameraType = CameraType.Perspective,
        float fovMult = 1,
        bool altPerspective = false
    )
    {
        ReleaseTexture(_live?.texture);
        _isPlaced = false;
        _live = MakeParams(geometryId, skinId, width, height, cameraType, fovMult, altPerspective);
        Object.IsActive = true;
    }

    /// <param name="rotation">Initial rotation of the model; <see cref="GetSpecialTransform"/> rotates it later.</param>
    /// <returns>False while nothing is visible.</returns>
    public bool UpdateRenderTexture(ref RenderTexture? texture, Vector3? rotation = null)
    {
        if (_live == null || !Object.IsActive || GetElement(_live.geometry) is not { } element)
            return false;
        (int width, int height) = GetPixels(_live);
        if (width < 1 || height < 1)
            return false;
        // Thumbnails are using the camera, so keep the last frame.
        if (_cards.Count > 0 || _drawing is { IsDone: false })
            return texture != null;
        if (!_isPlaced)
        {
            Place(_live, element, rotation);
            _isPlaced = true;
        }
        if (_live.texture == null || _live.texture.Width != width || _live.texture.Height != height)
        {
            _live.texture?.Free();
            _live.texture = RenderTextureManager.GetTexture(width, height, true);
        }
        _camera.Target = texture = _live.texture;
        _camera.DrawOnce();
        return true;
    }

    /// <summary>
    /// Renders a thumbnail as soon as the model is loaded and previous requests are done. The caller releases the
    /// texture.
    /// </summary>
    public void GetWeaponSkinTexture(
        WeaponGeometryId geometryId,
        WeaponSkinId skinId,
        int width,
        int height,
        Action<RenderTexture> onTextureReady,
        CameraType cameraType = CameraType.Perspective,
        float fovMult = 1,
        bool altPerspective = false
    )
    {
        RenderParams? card = MakeParams(
            geometryId,
            skinId,
            width,
            height,
            cameraType,
            fovMult,
            altPerspective
        );
        if (card == null)
            return;
        card.onReady = onTextureReady;
        _cards.Enqueue(card);
        Object.IsActive = true;
        if (_drawing is not { IsDone: false })
            _drawing = Run(DrawCards());
    }

    /// <returns>Null if the weapon has no model.</returns>
    private static RenderParams? MakeParams(
        WeaponGeometryId geometryId,
        WeaponSkinId skinId,
        int width,
        int height,
        CameraType cameraType,
        float fovMult,
        bool altPerspective
    ) =>
        GameDataConfig.Instance.GetWeaponGeometry(geometryId) is not { } geometry
            ? null
            : new()
            {
                geometry = geometry,
                skinId = skinId,
                width = width,
                height = height,
                cameraType = cameraType,
                fovMult = fovMult,
                altPerspective = altPerspective,
            };

    private IEnumerator<Wait> DrawCards()
    {
        while (_cards.TryDequeue(out RenderParams? card))
        {
            Element? element;
            while ((element = GetElement(card.geometry)) == null)
                yield return Wait.Frame;
            (int width, int height) = GetPixels(card);
            if (width < 1 || height < 1)
                continue;
            Place(card, element, null);
            _isPlaced = false;
            RenderTexture texture = RenderTextureManager.GetTexture(width, height, true);
            _camera.Target = texture;
            _camera.DrawOnce();
            yield return Wait.Frame;
            _camera.Target = null;
            card.onReady!(texture);
        }
    }

    /// <summary>The object of the live view's model.</summary>
    public SceneObject? GetSpecialTransform() => _live == null ? null : GetElement(_live.geometry)?.model;

    public Camera GetCamera() => _camera;

    public void ReleaseTexture(RenderTexture? texture)
    {
        if (texture == null)
            return;
        if (_camera.Target == texture)
            _camera.Target = null;
        if (_live?.texture == texture)
            _live.texture = null;
        RenderTextureManager.ReleaseTexture(texture);
    }

    public override void Disable()
    {
        ReleaseTexture(_live?.texture);
        _live = null;
        _cards.Clear();
        _drawing?.Stop();
        // The texture of a thumbnail that was interrupted.
        ReleaseTexture(_camera.Target);
        if (_shown?.model.OrNull() is { } model)
            model.IsActive = false;
        _shown = null;
        Object.IsActive = false;
    }

    private static (int, int) GetPixels(RenderParams shot)
    {
        float scale = UIManager.Instance.CanvasScaler.Scale;
        return ((int)(shot.width * scale), (int)(shot.height * scale));
    }

    /// <summary>Null until it is loaded.</summary>
    private Element? GetElement(WeaponGeometryData geometry)
    {
        if (_elements.TryGetValue(geometry.id, out Element? known))
            return known.model == null ? null : known;
        Element element = _elements[geometry.id] = new();
        AssetManager.Instance.LoadWeaponGeometryAsset(
            AssetManager.Instance.GetContextForAssetGroup(EAssetGroup.PlayerActiveHeroesUiCharacterRenderers),
            geometry.assets.Asset,
            geometry.assets.AssetForUi,
            loaded =>
            {
                if (!this.Exists())
                    return;
                SceneObject? template = loaded.GeometryTemplateForUi ?? loaded.GeometryTemplate;
                if (template == null)
                    Logger.LogWarning(
                        "Weapon skin renderer error (may be non-critical): no geometry found with id "
                            + geometry.id.GetName()
                    );
                element.model = template?.Clone(_root)
                    ?? new("not_found_geometry_" + geometry.id.GetName(), _root);
                element.model.IsActive = false;
                element.model.GetAll(element.renderers, Search.Below, true);
            }
        );
        return null;
    }

    /// <summary>Shows only this model, placed as configured or fitted to the texture.</summary>
    private void Place(RenderParams shot, Element element, Vector3? rotation)
    {
        if (_shown?.model.OrNull() is { } other)
            other.IsActive = false;
        _shown = element;
        SceneObject model = element.model!;
        model.IsActive = true;
        foreach (Model renderer in element.renderers)
            CharacterRenderer.SetupWeaponSkinForUi(
                GameDataConfig.Instance.GetWeaponSkin(shot.skinId),
                renderer
            );
        WeaponGeometryData row = shot.geometry;
        WeaponGeometryData.PerspectiveRendererSettings perspective = shot.altPerspective
            ? row.altPerspectivePreview
            : row.perspectivePreview;
        bool isFlat = shot.cameraType == CameraType.Orthographic;
        _camera.OrthoSize = isFlat ? row.orthographicPreview.orthographicSize : 0;
        if (_camera.OrthoSize > 0)
        {
            model.LocalPosition = row.orthographicPreview.position;
            model.LocalAngles = rotation ?? row.orthographicPreview.eulerAngles;
        }
        else if (!isFlat && perspective.fieldOfView > 0)
        {
            _camera.Fov = perspective.fieldOfView * shot.fovMult;
            model.LocalPosition = perspective.position;
            model.LocalAngles = rotation ?? perspective.eulerAngles;
        }
        else
        {
            // The model is placed for the default field of view; a wider one shows it smaller.
            _camera.Fov = Fov * shot.fovMult;
            float half = Fit(
                element,
                rotation ?? (shot.altPerspective ? AlternativeSide : Side),
                (float)shot.width / Math.Max(shot.height, 1)
            );
            _camera.OrthoSize = isFlat ? half : 0;
        }
    }

    /// <summary>Places the model so that it fills the texture.</summary>
    /// <returns>Half the visible height at the model's distance.</returns>
    private float Fit(Element element, Vector3 rotation, float aspect)
    {
        SceneObject model = element.model!;
        model.LocalPosition = Vector3.Zero;
        model.LocalAngles = rotation;
        Vector3 low = new(float.MaxValue),
            high = new(float.MinValue);
        foreach (Model renderer in element.renderers)
        {
            if (renderer.Mesh is not { } mesh)
                continue;
            for (int corner = 0; corner < 8; corner++)
            {
                Vector3 side = new(corner % 2 * 2 - 1, corner / 2 % 2 * 2 - 1, corner / 4 * 2 - 1);
                Vector3 at = _camera.Object.ToLocal(
                    renderer.Object.ToWorld(mesh.Bounds.Center + mesh.Bounds.Extents * side)
                );
                low = Vector3.Min(low, at);
                high = Vector3.Max(high, at);
            }
        }
        if (low.X > high.X)
            return 1;
        const float margin = 1.12f;
        float half = Math.Max((high.Y - low.Y) / 2, (high.X - low.X) / 2 / aspect) * margin;
        float distance = half / Trig.Tan(Fov / 2 * MathF.PI / 180) + (high.Z - low.Z) / 2;
        Vector3 centre = (low + high) / 2;
        model.Position += _camera.Object.ToWorld(new(0, 0, distance)) - _camera.Object.ToWorld(centre);
        return half;
    }
}
