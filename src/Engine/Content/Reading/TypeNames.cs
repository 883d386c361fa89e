using System.Reflection;

namespace Engine;

/// <summary>Finds the types that files name, by as much of their full name as is unambiguous.</summary>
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

    /// <summary>All types derived from a type that can be instantiated.</summary>
    public static IEnumerable<Type> All(Type kind) =>
        ByName().Values.SelectMany(same => same).Where(t => kind.IsAssignableFrom(t) && !t.IsAbstract);

    /// <summary>The only matching type of that name.</summary>
    public static Type? Find(string name, Type kind)
    {
        if (!Found.TryGetValue((name, kind), out Type? type))
            Found[(name, kind)] = type = Search(name, kind) is [var one] ? one : null;
        return type;
    }

    /// <summary>The matching type of that name, or null with an error message.</summary>
    public static Type? Find(string name, Type kind, out string problem)
    {
        problem = "";
        if (Find(name, kind) is { } type)
            return type;
        List<Type> found = Search(name, kind);
        problem =
            found.Count == 0
                ? $"no {Plain(kind)} is called '{name}'{NameSuggestion.For(name, All(kind).Select(t => t.Name))}"
                : $"'{name}' can be {string.Join(" or ", found.Select(FullName))}";
        return null;
    }

    private static List<Type> Search(string name, Type kind)
    {
        string last = name[(name.LastIndexOf('.') + 1)..];
        List<Type> found = ByName().GetValueOrDefault(last, []).FindAll(t => Fits(t, name, kind));
        // If a type and one derived from it have the same name, the derived one is meant.
        if (found.Count > 1)
            found.RemoveAll(t => found.Exists(other => other != t && t.IsAssignableFrom(other)));
        // The engine's types take precedence; others need a qualified name such as AI.Grid.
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
        Dictionary<string, List<Type>> byName = [];
        foreach (Type type in Assemblies.SelectMany(a => a.GetTypes()))
        {
            if (type.IsGenericTypeDefinition || type.IsInterface || type.IsEnum || type.Name.StartsWith('<'))
                continue;
            if (!byName.TryGetValue(type.Name, out List<Type>? same))
                byName[type.Name] = same = [];
            same.Add(type);
        }
        return _byName = byName;
    }
}
