namespace Game.UI2;

/// <summary>Renders a chest with its own camera: it drops, shakes and opens.</summary>
public sealed class ChestView : Component
{
    private const float DropTime = 0.35f;
    private const float OpenTime = 0.25f;
    private const float OpenAngle = -115;

    [Authored]
    private Picture _picture = null!;

    /// <summary>Position of the chest, far away from the rest of the scene.</summary>
    [Authored]
    private SceneObject _stage = null!;

    private SceneObject? _set;
    private SceneObject? _chest;
    private SceneObject? _lid;
    private Camera? _camera;
    private RenderTexture? _texture;

    public bool IsShown => _chest.Exists();

    /// <returns>Finishes when the chest starts to drop, or when its model turns out to be missing.</returns>
    public Coroutine Show(KitData.ChestVisualType visual, Color color)
    {
        Hide();
        return Run(Load(visual, color));
    }

    private IEnumerator<Wait> Load(KitData.ChestVisualType visual, Color color)
    {
        ChestVisualAssetLoaded? loaded = null;
        AssetManager assets = AssetManager.Instance;
        assets.LoadChestVisualsAsset(
            assets.GetContextForAssetGroup(EAssetGroup.ChestVisuals),
            UIConfig.Instance.GetChestVisualConfig(visual).Asset.Asset,
            chest => loaded = chest
        );
        yield return Wait.Until(() => loaded != null);
        if (loaded!.ChestTemplate is { } template)
            Place(template, color);
        else
            Logger.LogError($"[LootboxOpenScreen] Chest {visual} not found!");
    }

    private void Place(SceneObject template, Color color)
    {
        if (!_set.Exists())
        {
            _set = _stage.Clone();
            _set.KeepAcrossScenes();
            _camera = _set.GetBelow<Camera>(true);
        }
        _set.IsActive = true;
        _chest = template.Clone(_set);
        _lid = _chest.Find("Lid");
        List<Model> models = [];
        _chest.GetAll(models, Search.Below, true);
        foreach (Model model in models)
        foreach (Material material in model.Materials)
            if (material.AssetName.EndsWith("rarity"))
                material.Set(Material.Id("_Color"), color);
        Rect size = _picture.Rect.Rect;
        float scale = UIManager.Instance.CanvasScaler.Scale;
        _texture ??= RenderTexture.Take((int)(size.Width * scale), (int)(size.Height * scale), 24);
        _camera!.Target = _texture;
        _camera.IsEnabled = true;
        _picture.Texture = _texture;
        Run(Drop());
    }

    private IEnumerator<Wait> Drop()
    {
        // The whole image moves, from above the window: its edge would cut off a chest that moved within it.
        UiRect image = _picture.Rect;
        float place = image.Y,
            height = UIManager.Instance.UiCanvas.Rect.Height;
        try
        {
            for (float passed = 0; passed < DropTime; passed += Clock.RealDelta)
            {
                float part = passed / DropTime;
                image.Y = place + height * (1 - part * part);
                yield return Wait.Frame;
            }
        }
        finally
        {
            image.Y = place;
        }
        for (float passed = 0; ; passed += Clock.RealDelta)
        {
            float shake = MathF.Max(Trig.Sin(passed * 5), 0) * 3;
            _chest!.LocalAngles = new(0, 0, Trig.Sin(passed * 55) * shake);
            yield return Wait.Frame;
        }
    }

    public void Open()
    {
        if (!IsShown)
            return;
        StopTasks();
        _chest!.LocalAngles = Vector3.Zero;
        Run(Swing());
    }

    private IEnumerator<Wait> Swing()
    {
        for (float passed = 0; passed < OpenTime; passed += Clock.RealDelta)
        {
            _lid!.LocalAngles = new(OpenAngle * passed / OpenTime, 0, 0);
            yield return Wait.Frame;
        }
        _lid!.LocalAngles = new(OpenAngle, 0, 0);
    }

    public void Hide()
    {
        StopTasks();
        if (_camera.Exists())
            (_camera.IsEnabled, _camera.Target) = (false, null);
        _chest.OrNull()?.DestroyNow();
        _picture.Texture = null;
        _texture?.Free();
        _texture = null;
        UiElements.Show(_set, false);
    }
}
