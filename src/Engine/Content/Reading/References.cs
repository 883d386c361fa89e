/*
 * Finds scene objects by the names written in content files, and builds signal calls from handler
 * texts. Find splits the path and leaves its first name to Nearest, which climbs from the owner
 * and lets Look search each subtree level by level. Call uses Find for the target and then checks
 * the method by reflection. Failed lookups are reported through the scope and give null. Only
 * objects that exist already can be found, so a reference has to be resolved after its target was
 * created.
 */
using System.Reflection;

namespace Engine;

/// <summary>
/// Resolves references to objects of the same tree. <c>#Name</c> is the nearest object of that name: first among the
/// descendants of the referring object, then among those of each ancestor. <c>#Name/Part</c> continues from there,
/// <c>#Name/*</c> means all children, and a single <c>#</c> the referring object itself.
/// </summary>
internal static class References
{
    /// <summary>The referenced objects, or null after reporting an error.</summary>
    public static List<SceneObject>? Find(string text, Node node, Scope scope)
    {
        // Past this check the code relies on scope.Tree being set as well.
        if (scope.Owner == null)
        {
            scope.Report(node, $"'{text}' refers to an object, but this file contains none");
            return null;
        }
        string path = text.TrimStart('#');
        bool all = path.EndsWith("/*");
        if (all)
            path = path[..^2];
        int cut = path.IndexOf('/');
        string first = cut < 0 ? path : path[..cut];
        SceneObject? found = first.Length == 0 ? scope.Owner : Nearest(first, node, scope);
        if (found == null)
            return null;
        // The var pattern also matches null, so the condition depends on cut alone and the missing
        // part is handled inside.
        if (cut >= 0 && found.Find(path[(cut + 1)..]) is var inner)
        {
            if (inner == null)
            {
                scope.Report(node, $"'{first}' has no '{path[(cut + 1)..]}'");
                return null;
            }
            found = inner;
        }
        // The list is empty if the object has no children.
        return all ? [.. found.Children] : [found];
    }

    /// <summary>The object itself or its first component of a type.</summary>
    public static EngineObject? As(Type type, SceneObject o) =>
        type.IsInstanceOfType(o) ? o : o.Components.FirstOrDefault(type.IsInstanceOfType);

    /// <summary>Parses <c>#Object.Method</c> or <c>#Object.Method(argument)</c>.</summary>
    public static SignalCall? Call(string text, Node node, Scope scope)
    {
        string? argument = null;
        int open = text.IndexOf('(');
        // The argument is cut off before the search for the dot, because it may contain dots
        // itself: "#Door.Open(1.5)" gives the argument "1.5", then "#Door" and "Open". Empty
        // parentheses give an empty argument, not null.
        if (open > 0 && text.EndsWith(')'))
        {
            argument = text[(open + 1)..^1];
            text = text[..open];
        }
        int dot = text.LastIndexOf('.');
        if (dot < 0 || !text.StartsWith('#'))
        {
            scope.Report(node, $"'{text}' is not an event handler; write #Object.Method");
            return null;
        }
        // Matches only a list with at least one object and takes the first, so null and an empty
        // list both end here.
        if (Find(text[..dot], node, scope) is not [var target, ..])
            return null;
        string method = text[(dot + 1)..];
        if (!target.Components.Any(c => HasMethod(c.GetType(), method)))
        {
            scope.Report(node, $"'{target.Name}' has no method '{method}'");
            return null;
        }
        return new SignalCall
        {
            Target = target,
            Method = method,
            Argument = argument,
        };
    }

    /// <summary>
    /// Climbs the base types one by one, because reflection does not return private methods
    /// inherited from a base class. It stops before Component, whose own methods do not count. One
    /// overload with at most one parameter is enough; the parameter's type is not checked.
    /// </summary>
    private static bool HasMethod(Type? type, string name)
    {
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (; type != null && type != typeof(Component); type = type.BaseType)
        {
            if (type.GetMethods(own).Any(m => m.Name == name && m.GetParameters().Length <= 1))
                return true;
        }
        return false;
    }

    private static SceneObject? Nearest(string name, Node node, Scope scope)
    {
        for (SceneObject? top = scope.Owner; top != null; top = top.Parent)
        {
            // The search includes top itself, so an object can refer to itself by name. True with
            // a null result means an ambiguous name that was already reported; the climb must end
            // then, or a farther object would be taken.
            if (Look(name, [top], node, scope, out SceneObject? found))
                return found;
            // The root of a prefab can have a parent in the tree that uses it; names from there
            // must not be found.
            if (scope.Tree!.Roots.Contains(top))
                break;
        }
        // Searches all roots together, since a scene has several and the climb saw only one of
        // them.
        if (Look(name, scope.Tree!.Roots, node, scope, out SceneObject? last))
            return last;
        HashSet<string> names = [];
        foreach (SceneObject root in scope.Tree!.Roots)
            Names(root, names);
        scope.Report(node, $"there is no object '{name}'{NameSuggestion.For(name, names)}");
        return null;
    }

    /// <summary>
    /// Breadth-first search. Also true if a level has several matches, which is reported as an error.
    /// </summary>
    private static bool Look(
        string name,
        IReadOnlyList<SceneObject> level,
        Node node,
        Scope scope,
        out SceneObject? found
    )
    {
        found = null;
        while (level.Count > 0)
        {
            int same = 0;
            foreach (SceneObject o in level)
            {
                // IsCalled also accepts the name that a prefab's root has in its own file, so
                // references inside the prefab survive a renaming by its user.
                if (!scope.Tree!.IsCalled(o, name))
                    continue;
                found ??= o;
                same++;
            }
            // Only matches on the same level compete: a child hides a grandchild of the same name.
            if (same > 1)
            {
                scope.Report(node, $"{same} objects are called '{name}'; write a path, as #Parent/{name}");
                found = null;
            }
            if (same > 0)
                return true;
            level = [.. level.SelectMany(o => o.Children)];
        }
        return false;
    }

    private static void Names(SceneObject o, HashSet<string> into)
    {
        // Collects the names for the suggestion; the set drops duplicates.
        into.Add(o.Name);
        foreach (SceneObject child in o.Children)
            Names(child, into);
    }
}
