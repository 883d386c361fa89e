namespace Engine.Desktop;

/// <summary>Runs the image effects of a camera over the finished picture.</summary>
sealed class ScreenEffects
{
    [Pending("blur, grey and fade")]
    public bool Run(Camera camera, Surface picture) => false;
}
