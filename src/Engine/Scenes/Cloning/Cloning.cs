namespace Engine;

/// <summary>Copies of prefabs and of live objects.</summary>
public static class Cloning
{
    private const string Suffix = "(Clone)";

    /// <summary>
    /// Copies an object with all below it: what is authored deeply, references inside the tree led to the copy,
    /// everything else as constructed. The copy keeps the local pose and wakes inside this call if it is active.
    /// </summary>
    /// <param name="isActive">Whether the copy is switched on; as the template if not given.</param>
    public static SceneObject Clone(
        this SceneObject template,
        SceneObject? parent = null,
        bool? isActive = null
    )
    {
        var map = CloneMap.Take();
        var copy = Copy(template, null, map);
        map.Fill();
        CloneMap.Return(map);
        Enter(copy, parent, isActive);
        return copy;
    }

    /// <summary>Copies the component's whole object and hands out the component's copy.</summary>
    public static T Clone<T>(this T component, SceneObject? parent = null, bool? isActive = null)
        where T : Component
    {
        var map = CloneMap.Take();
        var copy = Copy(component.Object, null, map);
        map.Fill();
        var result = map.Own(component)!;
        CloneMap.Return(map);
        Enter(copy, parent, isActive);
        return result;
    }

    private static void Enter(SceneObject copy, SceneObject? parent, bool? isActive)
    {
        // Before the copy is in a scene, as it wakes there.
        copy.IsActive = isActive ?? copy.IsActive;
        if (parent != null)
            copy.SetParent(parent, false);
        else
            copy.EnterScene(SceneRoots.Active);
    }

    private static SceneObject Copy(SceneObject from, SceneObject? parent, CloneMap map)
    {
        var to =
            parent == null ? SceneObject.Detached(from.Name + Suffix) : new SceneObject(from.Name, parent);
        to.Layer = from.Layer;
        to.IsActive = from.IsActive;
        to.CopyLocalPose(from);
        map.Add(from, to);
        foreach (var c in from.Components)
        {
            if (c.IsDestroyed)
                continue;
            var copy = (Component)Activator.CreateInstance(c.GetType(), true)!;
            to.Add(copy);
            map.Add(c, copy);
        }
        foreach (var child in from.Children)
        {
            if (!child.IsDestroyed)
                Copy(child, to, map);
        }
        return to;
    }
}
