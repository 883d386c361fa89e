using System.Reflection;

namespace Engine;

/// <summary>Calls methods that clips name, without garbage after the first time.</summary>
internal static class ClipEvents
{
    private static readonly Dictionary<(Type, string), Action<Component, int>?> Calls = [];

    /// <summary>Calls the method on every component of the object that has it, with the number if it takes one.</summary>
    public static void Raise(SceneObject on, ClipEvent e)
    {
        var components = on.Components;
        for (var i = 0; i < components.Count && on.IsActiveInTree; i++)
        {
            var component = components[i];
            if (!component.Exists() || Find(component.GetType(), e.Call) is not { } call)
                continue;
            try
            {
                call(component, e.Value);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, component);
            }
        }
    }

    private static Action<Component, int>? Find(Type type, string name)
    {
        if (Calls.TryGetValue((type, name), out var call))
            return call;
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var t = type; t != null && t != typeof(Component) && call == null; t = t.BaseType)
        {
            var method = t.GetMethod(name, own, [typeof(int)]) ?? t.GetMethod(name, own, Type.EmptyTypes);
            if (method is not { ReturnType: { } result } || result != typeof(void))
                continue;
            call =
                (Action<Component, int>)
                    typeof(ClipEvents)
                        .GetMethod(nameof(Wrap), BindingFlags.Static | BindingFlags.NonPublic)!
                        .MakeGenericMethod(t)
                        .Invoke(null, [method])!;
        }
        return Calls[(type, name)] = call;
    }

    private static Action<Component, int> Wrap<T>(MethodInfo method)
        where T : Component
    {
        if (method.GetParameters().Length == 0)
        {
            var plain = method.CreateDelegate<Action<T>>();
            return (c, _) => plain((T)c);
        }
        var withNumber = method.CreateDelegate<Action<T, int>>();
        return (c, value) => withNumber((T)c, value);
    }
}
