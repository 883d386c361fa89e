/*
 * Reflects over a component type to find which hook methods it overrides and its order number, and
 * caches the result per type, so that Of pays for the reflection once.
 */
using System.Reflection;

namespace Engine;

/// <summary>Which hooks a type overrides; determined once per type.</summary>
internal sealed class HookTable
{
    private static readonly Dictionary<Type, HookTable> Tables = [];

    public Hook Hooks { get; }
    public int Order { get; }

    private HookTable(Type type)
    {
        // A subclass without its own attribute takes the order of its nearest base class that has
        // one.
        Order = type.GetCustomAttribute<HookOrderAttribute>(true)?.Order ?? 0;
        foreach (Hook hook in Enum.GetValues<Hook>())
        {
            if (hook == Hook.None)
                continue;
            string name = "On" + hook;
            for (Type? t = type; t != null && t != typeof(Component); t = t.BaseType)
            {
                const BindingFlags own =
                    BindingFlags.Instance
                    | BindingFlags.NonPublic
                    | BindingFlags.Public
                    | BindingFlags.DeclaredOnly;
                // A real override leads back to Component through its base definition; a method
                // that only shares the name, or hides it with new, doesn't and is ignored.
                if (
                    t.GetMember(name, MemberTypes.Method, own)
                        .Any(m => ((MethodInfo)m).GetBaseDefinition().DeclaringType == typeof(Component))
                )
                {
                    Hooks |= hook;
                    break;
                }
            }
        }
    }

    public static HookTable Of(Type type)
    {
        lock (Tables)
        {
            if (!Tables.TryGetValue(type, out HookTable? table))
                Tables[type] = table = new HookTable(type);
            return table;
        }
    }
}
