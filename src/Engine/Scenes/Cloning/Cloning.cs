namespace Engine;

/// <summary>Clones prefabs and live objects.</summary>
public static class Cloning
{
    private const string Suffix = "(Clone)";

    /// <summary>
    /// Clones an object and its descendants. Authored members are copied deeply, with references inside the tree pointing to
    /// the copies; all other members are as constructed. The clone keeps the local pose and, if active, wakes before this
    /// returns.
    /// </summary>
    /// <param name="isActive">Whether the clone is active; by default as the original.</param>
    public static SceneObject Clone(
        this SceneObject template,
        SceneObject? parent = null,
        bool? isActive = null
    )
    {
        CloneMap map = CloneMap.Take();
        SceneObject copy = Copy(template, null, map);
        map.Fill();
        CloneMap.Return(map);
        Enter(copy, parent, isActive);
        return copy;
    }

    /// <summary>Clones the component's object and returns the clone of the component.</summary>
    public static T Clone<T>(this T component, SceneObject? parent = null, bool? isActive = null)
        where T : Component
    {
        CloneMap map = CloneMap.Take();
        SceneObject copy = Copy(component.Object, null, map);
        map.Fill();
        T result = map.Own(component)!;
        CloneMap.Return(map);
        Enter(copy, parent, isActive);
        return result;
    }

    private static void Enter(SceneObject copy, SceneObject? parent, bool? isActive)
    {
        // Set before the clone is added to a scene, because it wakes there.
        copy.IsActive = isActive ?? copy.IsActive;
        if (parent != null)
            copy.SetParent(parent, false);
        else
            copy.EnterScene(SceneRoots.Active);
    }

    private static SceneObject Copy(SceneObject from, SceneObject? parent, CloneMap map)
    {
        SceneObject to =
            parent == null ? SceneObject.Detached(from.Name + Suffix) : new SceneObject(from.Name, parent);
        to.Layer = from.Layer;
        to.IsActive = from.IsActive;
        to.CopyLocalPose(from);
        map.Add(from, to);
        foreach (Component c in from.Components)
        {
            if (c.IsDestroyed)
                continue;
            Component copy = (Component)Activator.CreateInstance(c.GetType(), true)!;
            to.Add(copy);
            map.Add(c, copy);
        }
        foreach (SceneObject child in from.Children)
        {
            if (!child.IsDestroyed)
                Copy(child, to, map);
        }
        return to;
    }
}
