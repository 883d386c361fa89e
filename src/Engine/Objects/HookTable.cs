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
        Order = type.GetCustomAttribute<HookOrderAttribute>(true)?.Order ?? 0;
        foreach (var hook in Enum.GetValues<Hook>())
        {
            if (hook == Hook.None)
                continue;
            var name = "On" + hook;
            for (var t = type; t != null && t != typeof(Component); t = t.BaseType)
            {
                const BindingFlags own =
                    BindingFlags.Instance
                    | BindingFlags.NonPublic
                    | BindingFlags.Public
                    | BindingFlags.DeclaredOnly;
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
            if (!Tables.TryGetValue(type, out var table))
                Tables[type] = table = new HookTable(type);
            return table;
        }
    }
}
