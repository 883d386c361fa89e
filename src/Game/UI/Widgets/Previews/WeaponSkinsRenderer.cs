using Game.UI2;

namespace Game.UI;

/// <summary>
/// One weapon, or what an ability uses, drawn into a picture: once for a card, or live for a view that turns it.
/// </summary>
public sealed class WeaponSkinsRenderer : SkinRenderer
{
    public enum CameraType
    {
        Perspective,
        Orthographic,
    }

    /// <summary>What to draw, and how large in canvas units.</summary>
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

    /// <summary>A model, loaded on first use and kept.</summary>
    private sealed class Element
    {
        public SceneObject? model;
        public readonly List<Model> renderers = [];
    }

    // How a weapon is seen whose row says nothing: from the side with the muzzle a little up, or turned to the front.
    private const float Fov = 26;
    private static readonly Vector3 Side = new(0, 90, 14);
    private static readonly Vector3 AlternativeSide = new(0, 62, 14);

    [Authored]
    private Camera _camera = null!;

    [Authored]
    private SceneObject _root = null!;

    /// <summary>Shines only while this camera draws.</summary>
    [Authored]
    private SceneObject? _light;

    [Authored]
    private AmbientMode _ambientMode = AmbientMode.Flat;

    /// <summary>Sky or the flat colour, equator, ground.</summary>
    [Authored]
    private Color[] _ambientColors = new Color[3];

    private readonly Dictionary<WeaponGeometryId, Element> _elements = [];
    private readonly Queue<RenderParams> _cards = new();
    private RenderParams? _live;
    private Element? _shown;
    private bool _isPlaced;
    private GameTask? _drawing;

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

    /// <summary>Prepares a live view; <see cref="UpdateRenderTexture"/> then shows it each frame.</summary>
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
        _live = GameDataConfig.Instance.GetWeaponGeometry(geometryId) is not { } geometry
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
        Object.IsActive = true;
    }

    /// <param name="rotation">How the model stands at first; later <see cref="GetSpecialTransform"/> turns it.</param>
    /// <returns>False while there is nothing to see.</returns>
    public bool UpdateRenderTexture(ref RenderTexture? texture, Vector3? rotation = null)
    {
        if (_live == null || !Object.IsActive || GetElement(_live.geometry) is not { } element)
            return false;
        var (width, height) = GetPixels(_live);
        if (width < 1 || height < 1)
            return false;
        // While cards have the camera, the last picture stays.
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

    /// <summary>Draws once, as soon as the model is there and it is its turn. The asker gives the texture back.</summary>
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
        if (GameDataConfig.Instance.GetWeaponGeometry(geometryId) is not { } geometry)
            return;
        _cards.Enqueue(
            new()
            {
                geometry = geometry,
                skinId = skinId,
                width = width,
                height = height,
                cameraType = cameraType,
                fovMult = fovMult,
                altPerspective = altPerspective,
                onReady = onTextureReady,
            }
        );
        Object.IsActive = true;
        if (_drawing is not { IsDone: false })
            _drawing = Run(DrawCards());
    }

    private IEnumerator<Wait> DrawCards()
    {
        while (_cards.TryDequeue(out RenderParams? card))
        {
            Element? element;
            while ((element = GetElement(card.geometry)) == null)
                yield return Wait.Frame;
            var (width, height) = GetPixels(card);
            if (width < 1 || height < 1)
                continue;
            Place(card, element, null);
            _isPlaced = false;
            RenderTexture texture = RenderTextureManager.GetTexture(width, height, true);
            _camera.Target = texture;
            _camera.DrawOnce();
            yield return Wait.Frame;
            card.onReady!(texture);
        }
    }

    /// <summary>The model of the live view.</summary>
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

    /// <summary>None until it is loaded.</summary>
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
                element.model = template?.Clone(_root) ?? new("not_found_geometry_" + geometry.id, _root);
                element.model.IsActive = false;
                element.model.GetAll(element.renderers, Search.Below, true);
            }
        );
        return null;
    }

    /// <summary>Only this model stands before the camera, as its row says or so that it fills the picture.</summary>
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
        var perspective = shot.altPerspective ? row.altPerspectivePreview : row.perspectivePreview;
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
            // The model is placed for the usual field of view; a wider one shows it smaller.
            _camera.Fov = Fov * shot.fovMult;
            float half = Fit(
                element,
                rotation ?? (shot.altPerspective ? AlternativeSide : Side),
                (float)shot.width / Math.Max(shot.height, 1)
            );
            _camera.OrthoSize = isFlat ? half : 0;
        }
    }

    /// <summary>Places the model so that it fills the picture.</summary>
    /// <returns>Half the height that the picture shows at the model.</returns>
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
        float distance = half / MathF.Tan(Fov / 2 * MathF.PI / 180) + (high.Z - low.Z) / 2;
        Vector3 centre = (low + high) / 2;
        model.Position += _camera.Object.ToWorld(new(0, 0, distance)) - _camera.Object.ToWorld(centre);
        return half;
    }
}
