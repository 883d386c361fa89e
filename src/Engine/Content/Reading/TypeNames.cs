using System.Reflection;

namespace Engine;

/// <summary>Types that files may name, by as much of their full name as tells them apart.</summary>
internal static class TypeNames
{
    private static readonly List<Assembly> Assemblies = [typeof(TypeNames).Assembly];
    private static readonly Dictionary<(string, Type), Type?> Found = [];
    private static Dictionary<string, List<Type>>? _byName;

    public static void Register(Assembly assembly)
    {
        if (Assemblies.Contains(assembly))
            return;
        Assemblies.Add(assembly);
        _byName = null;
        Found.Clear();
    }

    /// <summary>All types of a kind that can be made.</summary>
    public static IEnumerable<Type> All(Type kind) =>
        ByName().Values.SelectMany(same => same).Where(t => kind.IsAssignableFrom(t) && !t.IsAbstract);

    /// <summary>The one type of that name that fits.</summary>
    public static Type? Find(string name, Type kind)
    {
        if (!Found.TryGetValue((name, kind), out var type))
            Found[(name, kind)] = type = Search(name, kind) is [var one] ? one : null;
        return type;
    }

    /// <summary>The type of that name that fits, or null with the reason.</summary>
    public static Type? Find(string name, Type kind, out string problem)
    {
        problem = "";
        if (Find(name, kind) is { } type)
            return type;
        var found = Search(name, kind);
        problem =
            found.Count == 0
                ? $"no {Plain(kind)} is called '{name}'{Hint.For(name, All(kind).Select(t => t.Name))}"
                : $"'{name}' can be {string.Join(" or ", found.Select(FullName))}";
        return null;
    }

    private static List<Type> Search(string name, Type kind)
    {
        var last = name[(name.LastIndexOf('.') + 1)..];
        var found = ByName().GetValueOrDefault(last, []).FindAll(t => Fits(t, name, kind));
        // Of a type and its refinement of the same name the refinement is meant.
        if (found.Count > 1)
            found.RemoveAll(t => found.Exists(other => other != t && t.IsAssignableFrom(other)));
        // The engine's own has the short name, others say more of theirs: AI.Grid.
        if (found.Count > 1 && found.Find(t => FullName(t) == $"{nameof(Engine)}.{name}") is { } own)
            return [own];
        return found;
    }

    public static string FullName(Type type) => type.FullName!.Replace('+', '.');

    private static string Plain(Type kind) => kind == typeof(object) ? "type" : kind.Name;

    private static bool Fits(Type type, string name, Type kind) =>
        kind.IsAssignableFrom(type)
        && !type.IsAbstract
        && (name == type.Name || FullName(type) == name || FullName(type).EndsWith("." + name));

    private static Dictionary<string, List<Type>> ByName()
    {
        if (_byName != null)
            return _byName;
        var byName = new Dictionary<string, List<Type>>();
        foreach (var type in Assemblies.SelectMany(a => a.GetTypes()))
        {
            if (type.IsGenericTypeDefinition || type.IsInterface || type.IsEnum || type.Name.StartsWith('<'))
                continue;
            if (!byName.TryGetValue(type.Name, out var same))
                byName[type.Name] = same = [];
            same.Add(type);
        }
        return _byName = byName;
    }
}
