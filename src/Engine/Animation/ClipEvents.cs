/*
 * Raises an animation event by looking up its method by name on each component's type. Find caches
 * a delegate per type and name; on a miss, FindMethod searches by reflection and Wrap builds the
 * delegate. IsKnown uses the same search, so a check accepts just the names that could be called.
 */
using System.Reflection;

namespace Engine;

/// <summary>Calls the methods that animation events name, without allocating after the first call.</summary>
internal static class ClipEvents
{
    /// <summary>
    /// Null records that a type lacks the method, so the search is not repeated.
    /// </summary>
    private static readonly Dictionary<(Type, string), Action<Component, int>?> Calls = [];

    /// <summary>
    /// Calls the method on every component of the object that has it, with the event's number if it has a parameter.
    /// </summary>
    public static void Raise(SceneObject on, ClipEvent e)
    {
        IReadOnlyList<Component> components = on.Components;
        // A called method may deactivate the object or change its components, so both are tested
        // again before each call.
        for (int i = 0; i < components.Count && on.IsActiveInTree; i++)
        {
            Component component = components[i];
            if (!component.Exists() || Find(component.GetType(), e.Call) is not { } call)
                continue;
            try
            {
                call(component, e.Value);
            }
            catch (Exception exception)
            {
                // An exception is logged here so that the remaining components still get the
                // event.
                Log.Exception(exception, component);
            }
        }
    }

    /// <summary>Whether any component type has the method; finds misspelt names.</summary>
    public static bool IsKnown(string name) =>
        TypeNames.All(typeof(Component)).Any(t => FindMethod(t, name) != null);

    private static Action<Component, int>? Find(Type type, string name)
    {
        if (!Calls.TryGetValue((type, name), out Action<Component, int>? call))
            Calls[(type, name)] = call = FindMethod(type, name) is { } method ? Wrap(method) : null;
        return call;
    }

    private static MethodInfo? FindMethod(Type type, string name)
    {
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Walks up the base types one by one, because reflection does not return a base type's
        // private methods for a derived type. Within a type, the overload with an int wins; a
        // method that returns a value is passed over.
        for (Type? t = type; t != null && t != typeof(Component); t = t.BaseType)
        {
            MethodInfo? method = t.GetMethod(name, own, [typeof(int)])
                ?? t.GetMethod(name, own, Type.EmptyTypes);
            if (method?.ReturnType == typeof(void))
                return method;
        }
        return null;
    }

    /// <summary>
    /// The declaring type is known only at run time, so WrapFor is made generic by reflection once;
    /// later calls go through a typed delegate.
    /// </summary>
    private static Action<Component, int> Wrap(MethodInfo method) =>
        (Action<Component, int>)
            typeof(ClipEvents)
                .GetMethod(nameof(WrapFor), BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(method.DeclaringType!)
                .Invoke(null, [method])!;

    private static Action<Component, int> WrapFor<T>(MethodInfo method)
        where T : Component
    {
        if (method.GetParameters().Length == 0)
        {
            Action<T> plain = method.CreateDelegate<Action<T>>();
            return (c, _) => plain((T)c);
        }
        Action<T, int> withNumber = method.CreateDelegate<Action<T, int>>();
        return (c, value) => withNumber((T)c, value);
    }
}
