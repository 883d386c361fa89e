namespace Game;

/// <summary>Hides what is drawn of some objects, or makes it transparent, and puts it back as it was.</summary>
public sealed class RendererStateKeeper
{
    [Pending("remembers every model below an object")]
    public void AddInstances(SceneObject root) { }

    [Pending("forgets them")]
    public void ClearObjects() { }

    [Pending("hides them")]
    public void HideElements() { }

    [Pending("shows those that were shown")]
    public void RestoreInitialState() { }

    /// <summary>Which shader stands in for which.</summary>
    [Pending("keeps the table")]
    public void PrepareShaderReplacement(IReadOnlyDictionary<string, string> replacements) { }

    [Pending("swaps the shaders")]
    public void ReplaceShaders() { }

    [Pending("swaps them back")]
    public void RestoreShaders() { }
}
