namespace Game;

/// <summary>Hides models and effects, or makes models transparent, and restores them later.</summary>
public sealed class RendererStateKeeper : ObjectStateKeeper
{
    /// <summary>Opacity of transparent models.</summary>
    private const float TransparentAlpha = 0.35f;

    private static readonly List<Component> Found = [];

    private readonly Dictionary<Material, (string shader, Color color)> _initialMaterialShaders = [];

    /// <summary>They play on while they are hidden.</summary>
    private readonly HashSet<Emitter> _emitters = [];
    private Dictionary<string, string>? _shaderReplacements;
    private bool _shadersReplaced;

    /// <summary>Stores every model and effect on the object and its descendants.</summary>
    public void AddInstances(SceneObject root)
    {
        AddInstances<Model>(root);
        AddNewInstances(root);
    }

    /// <summary>
    /// Stores what has appeared on the object since, without allocating. Inactive descendants count, because they can be
    /// activated at any time: a weapon is when it is drawn, or while its bearer blinks.
    /// </summary>
    public void AddNewInstances(SceneObject root)
    {
        root.GetAll(Found, Search.Below, true);
        foreach (Component component in Found)
            if (component is Emitter emitter)
                _emitters.Add(emitter);
            else if (component is Model or Trail)
                _initialStates.TryAdd(component, component.IsEnabled);
        Found.Clear();
    }

    public void ClearObjects()
    {
        _initialStates.Clear();
        _emitters.Clear();
    }

    public override void HideElements()
    {
        base.HideElements();
        foreach (Emitter emitter in _emitters)
            emitter.IsShown = false;
    }

    public override void RestoreInitialState()
    {
        base.RestoreInitialState();
        foreach (Emitter emitter in _emitters)
            emitter.IsShown = true;
    }

    /// <summary>Maps shaders to their replacements. Only the first call has an effect.</summary>
    public void PrepareShaderReplacement(IReadOnlyDictionary<string, string> replacements) =>
        _shaderReplacements ??= new(replacements, StringComparer.OrdinalIgnoreCase);

    public void ReplaceShaders()
    {
        if (_shadersReplaced || _shaderReplacements == null)
            return;
        foreach (Component component in _initialStates.Keys)
        {
            if (component is not Model model || !model.Exists())
                continue;
            foreach (Material material in model.Materials)
            {
                if (!_shaderReplacements.TryGetValue(material.Shader, out string? replacement))
                    continue;
                Color color = material.Color;
                _initialMaterialShaders[material] = (material.Shader, color);
                material.Shader = replacement;
                color.A *= TransparentAlpha;
                material.Color = color;
            }
        }
        _shadersReplaced = true;
    }

    public void RestoreShaders()
    {
        if (!_shadersReplaced)
            return;
        _shadersReplaced = false;
        foreach ((Material material, (string shader, Color color)) in _initialMaterialShaders)
            (material.Shader, material.Color) = (shader, color);
    }
}
