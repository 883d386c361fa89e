namespace AssetBundles;

/// <summary>Something that the bundle loader advances once a frame.</summary>
public abstract class AssetBundleLoadOperation
{
    /// <summary>For a task that waits for it: <c>Wait.Until(operation.IsDone)</c>.</summary>
    public abstract bool IsDone();

    /// <returns>True while it has to be called again in the next frame.</returns>
    internal abstract bool Update();
}
