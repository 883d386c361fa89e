/// <summary>Checks that objects are active which are easily left hidden after editing.</summary>
public sealed class UiCheckActiveObjects : Component
{
    [Authored]
    private List<SceneObject> ensureEnabledObjects = [];

    private IEnumerable<SceneObject> Hidden => ensureEnabledObjects.Where(o => o.Exists() && !o.IsActive);

    public bool IsValidConfig()
    {
        bool isValid = true;
        foreach (SceneObject hidden in Hidden)
        {
            Logger.LogError($"{Object.Name}: {hidden.Name} must be active");
            isValid = false;
        }
        return isValid;
    }

    /// <returns>The objects that were inactive.</returns>
    public List<SceneObject> FixIt()
    {
        List<SceneObject> hidden = [.. Hidden];
        foreach (SceneObject o in hidden)
            o.IsActive = true;
        return hidden;
    }
}
