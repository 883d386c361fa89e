using System.Reflection;

namespace Utils;

/// <summary>Helper methods for scene objects.</summary>
public static partial class SceneObjectUtils
{
    /// <summary>
    /// Instantiates a template with identity local transform. It wakes at that position, or not until it is activated.
    /// </summary>
    public static SceneObject Instantiate(SceneObject template, SceneObject? parent, bool active = true) =>
        Place(template.Clone(parent, isActive: false), active);

    public static T Instantiate<T>(T template, SceneObject? parent, bool active = true)
        where T : Component
    {
        T instance = template.Clone(parent, isActive: false);
        Place(instance.Object, active);
        return instance;
    }

    private static SceneObject Place(SceneObject instance, bool active)
    {
        instance.LocalPosition = Vector3.Zero;
        instance.LocalRotation = Quaternion.Identity;
        instance.LocalScale = Vector3.One;
        instance.IsActive = active;
        return instance;
    }

    public static SceneObject[] FindAllRootObjects() => [.. Scenes.Roots];

    /// <summary>Includes inactive objects, as long as their root is active.</summary>
    public static T[] FindAllObjects<T>()
        where T : class
    {
        List<T> found = [];
        List<T> below = [];
        foreach (SceneObject root in Scenes.Roots)
        {
            root.GetAll(below, Search.Below, inactive: true);
            found.AddRange(below);
        }
        return [.. found];
    }

    public static T[] GetComponentsOnlyInChildren<T>(Component component)
        where T : class
    {
        List<T> found = [];
        List<T> below = [];
        foreach (SceneObject child in component.Object.Children)
        {
            child.GetAll(below, Search.Below);
            found.AddRange(below);
        }
        return [.. found];
    }

    /// <summary>Copies the fields and properties from a component of exactly the same type.</summary>
    public static T? CopyFrom<T>(Component component, T other)
        where T : Component
    {
        Type type = component.GetType();
        if (type != other.GetType())
            return null;
        const BindingFlags members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (PropertyInfo property in type.GetProperties(members))
            if (
                property.GetSetMethod() != null
                && property.CanRead
                && property.GetIndexParameters().Length == 0
            )
                property.SetValue(component, property.GetValue(other));
        // Private fields of engine components must not be copied; their settings are all properties.
        if (type.Assembly != typeof(Component).Assembly)
            foreach (FieldInfo field in type.GetFields(members | BindingFlags.DeclaredOnly))
                if (!field.IsInitOnly)
                    field.SetValue(component, field.GetValue(other));
        return (T)component;
    }

    public static void SetLayerRecursively(SceneObject? target, int layer)
    {
        if (!target.Exists())
            return;
        target.Layer = layer;
        foreach (SceneObject child in target.Children)
            SetLayerRecursively(child, layer);
    }

    public static bool CheckIfCollides(SceneObject object1, SceneObject object2) =>
        Physics.LayersCollide(object1.Layer, object2.Layer);

    public static bool CheckIfCollides(Collider collider1, Collider collider2) =>
        CheckIfCollides(collider1.Object, collider2.Object);

    public static void SetActiveSafe(Component? behaviour, bool active)
    {
        if (behaviour.Exists())
            behaviour.Object.IsActive = active;
        else
            Logger.LogWarning("[Helper] Behaviour is null, nothing can be done");
    }

    public static void SetActiveSafe(SceneObject? target, bool active)
    {
        if (target.Exists())
            target.IsActive = active;
        else
            Logger.LogWarning("[Helper] Scene object is null, nothing can be done");
    }

    /// <summary>Interpolates a value from start to target. The caller runs the coroutine.</summary>
    public static IEnumerator<Wait> CrossFade(
        float start,
        float target,
        float time,
        Action<float> callback,
        float delay = 0,
        Curve? curve = null
    )
    {
        callback(start);
        yield return Wait.Seconds(delay);
        for (float remaining = time; remaining >= 0; remaining -= Clock.Delta)
        {
            float progress = 1 - remaining / time;
            if (curve is { Keys.Count: > 0 })
                progress = curve.Evaluate(progress);
            callback(start + (target - start) * Math.Clamp(progress, 0, 1));
            yield return Wait.Frame;
        }
        callback(target);
    }
}
