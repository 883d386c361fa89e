namespace Engine;

/// <summary>A post-processing effect of the camera on the same object.</summary>
public abstract class ImageEffect : Component
{
    [Authored]
    public Material Material { get; set; } = new();

    protected abstract void OnImage(ImagePasses p);

    internal void Run(ImagePasses p) => OnImage(p);
}
