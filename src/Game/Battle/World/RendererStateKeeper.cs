namespace Game;

/// <summary>Hides models and effects, or makes models transparent, and restores them later.</summary>
public sealed class RendererStateKeeper : ObjectStateKeeper
{
    /// <summary>Opacity of transparent models.</summary>
    private const float TransparentAlpha = 0.35f;

    private readonly Dictionary<Material, (string shader, Color color)> _initialMaterialShaders = [];

    private Dictionary<string, string>? _shaderReplacements;
    private bool _shadersReplaced;

    /// <summary>
    /// Stores every model and effect on the object and its descendants, without allocating if nothing has appeared since
    /// the last call. Inactive descendants count, because they can be activated at any time: a weapon is when it is drawn,
    /// or while its bearer blinks.
    /// </summary>
    public void AddInstances(SceneObject root)
    {
        root.GetAll(Found, Search.Below, true);
        foreach (Component component in Found)
            if (component is Model or Trail or Emitter)
                _initialStates.TryAdd(component, component.IsEnabled);
        RemoveIgnored();
    }

    public void ClearObjects() => _initialStates.Clear();

    protected override void Hide(Component component)
    {
        // Particles play on while they are hidden.
        if (component is Emitter emitter)
            emitter.IsShown = false;
        else
            base.Hide(component);
    }

    protected override void Restore(Component component, bool isEnabled)
    {
        if (component is Emitter emitter)
            emitter.IsShown = true;
        else
            base.Restore(component, isEnabled);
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
