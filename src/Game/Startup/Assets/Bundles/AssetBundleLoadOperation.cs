namespace AssetBundles;

/// <summary>An operation that the bundle manager updates once per frame.</summary>
public abstract class AssetBundleLoadOperation
{
    /// <summary>For use in coroutines: <c>Wait.Until(operation.IsDone)</c>.</summary>
    public abstract bool IsDone();

    /// <returns>True if it must be called again in the next frame.</returns>
    internal abstract bool Update();
}
