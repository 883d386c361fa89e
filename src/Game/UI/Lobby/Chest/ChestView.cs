namespace Game.UI2;

/// <summary>A chest before a camera of its own: it drops, trembles and opens.</summary>
public sealed class ChestView : Component
{
    private const float DropTime = 0.35f;
    private const float OpenTime = 0.25f;
    private const float OpenAngle = -115;

    [Authored]
    private Picture _picture = null!;

    /// <summary>The place of the chest, far from everything else.</summary>
    [Authored]
    private SceneObject _stage = null!;

    private SceneObject? _set;
    private SceneObject? _chest;
    private SceneObject? _lid;
    private Camera? _camera;
    private RenderTexture? _texture;

    public void Show(Color color)
    {
        if (!_set.Exists())
        {
            _set = _stage.Clone();
            _set.KeepAcrossScenes();
            _chest = _set.Find("Chest");
            _lid = _set.Find("Chest/Lid");
            _camera = _set.GetBelow<Camera>(true);
        }
        _set.IsActive = true;
        List<Model> models = [];
        _chest!.GetAll(models, Search.Below, true);
        foreach (Model model in models)
        foreach (Material material in model.Materials)
            if (material.AssetName.EndsWith("rarity"))
                material.Set(Material.Id("_Color"), color);
        _lid!.LocalAngles = Vector3.Zero;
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
        for (float passed = 0; passed < DropTime; passed += Clock.RealDelta)
        {
            float part = passed / DropTime;
            _chest!.LocalPosition = new(0, 2.5f * (1 - part * part), 0);
            yield return Wait.Frame;
        }
        _chest!.LocalPosition = Vector3.Zero;
        for (float passed = 0; ; passed += Clock.RealDelta)
        {
            float shake = MathF.Max(MathF.Sin(passed * 5), 0) * 3;
            _chest.LocalAngles = new(0, 0, MathF.Sin(passed * 55) * shake);
            yield return Wait.Frame;
        }
    }

    public void Open()
    {
        StopTasks();
        _chest!.LocalPosition = _chest.LocalAngles = Vector3.Zero;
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
        _picture.Texture = null;
        _texture?.Free();
        _texture = null;
        Part.Show(_set, false);
    }
}
