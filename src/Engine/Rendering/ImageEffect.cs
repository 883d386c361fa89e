namespace Engine;

/// <summary>Changes the finished picture of the camera on its object.</summary>
public abstract class ImageEffect : Component
{
    [Authored]
    public Material Material { get; set; } = new();

    protected abstract void OnImage(ImagePasses p);

    internal void Run(ImagePasses p) => OnImage(p);
}
