using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>Converts parsed content to values of the declared types.</summary>
internal static class ValueReader
{
    private static readonly char[] Separators = [',', '\n'];

    /// <summary>Sets the authored members of a component, an asset or plain data.</summary>
    public static void Fill(object target, Node node, Scope scope)
    {
        ContentLoader.Watch?.Invoke(target, node, scope);
        AuthoredType type = AuthoredType.Of(target.GetType());
        if (node.Parts.Count == 0)
        {
            if (!string.IsNullOrWhiteSpace(node.Text))
                scope.Report(node, $"{target.GetType().Name} can't be created from '{node.Text.Trim()}'");
            return;
        }
        // In the order of declaration, because a property's setter may depend on earlier ones.
        int left = node.Parts.Count;
        foreach (AuthoredMember member in type.Members)
        {
            foreach (Node part in node.Parts)
            {
                if (type.Find(part.Name) != member)
                    continue;
                Put(target, member, part, scope);
                left--;
            }
        }
        if (left == 0)
            return;
        foreach (Node part in node.Parts)
        {
            if (type.Find(part.Name) == null)
                scope.Report(part, Unknown(target.GetType(), part.Name));
        }
    }

    public static string Unknown(Type type, string name)
    {
        IEnumerable<string> names = AuthoredType.Of(type).Members.Select(m => m.Name);
        return $"{type.Name} has no authored '{name}'{NameSuggestion.For(name, names)}";
    }

    public static void Put(object target, AuthoredMember member, Node node, Scope scope)
    {
        try
        {
            Type type = member.Type;
            object? existing =
                member.CanSet && (type.IsValueType || type == typeof(string)) ? null : member.Get(target);
            if (existing is ISignal signal)
                ReadCalls(signal, node, scope);
            else if (member.CanSet)
            {
                if (Read(type, node, existing, scope, out object? value))
                    member.Set(target, value);
            }
            else if (existing is IList list && ItemType(type) is { } item)
            {
                list.Clear();
                foreach (object? value in Items(item, node, scope))
                    list.Add(value);
            }
            else if (existing != null)
                Fill(existing, node, scope);
        }
        catch (Exception e)
        {
            Exception cause = e is TargetInvocationException { InnerException: { } inner } ? inner : e;
            string text = (cause as ContentException)?.Fault.Text ?? cause.Message;
            scope.Report(node, $"{target.GetType().Name}.{member.Name}: {text}");
        }
    }

    private static void ReadCalls(ISignal signal, Node node, Scope scope)
    {
        signal.Calls.Clear();
        foreach (string text in Texts(node))
        {
            if (References.Call(text, node, scope) is { } call)
                signal.Calls.Add(call);
        }
    }

    /// <summary>False after reporting an error; the member then keeps its value.</summary>
    private static bool Read(Type type, Node node, object? existing, Scope scope, out object? value)
    {
        value = null;
        bool isOptional = !type.IsValueType;
        if (Nullable.GetUnderlyingType(type) is { } inner)
            (type, isOptional) = (inner, true);
        if (node.IsNull)
        {
            if (!isOptional)
                scope.Report(node, $"'{node.Name}' can't be null");
            return isOptional;
        }
        bool isObject = node.Parts.Count > 0 && !node.IsList;
        if (TextValues.Knows(type) && !(isObject && typeof(Asset).IsAssignableFrom(type)))
        {
            if (isObject)
            {
                scope.Report(node, $"'{node.Name}' must be a single {type.Name}, not an object");
                return false;
            }
            string text = node.IsList ? string.Join(' ', node.Parts.Select(p => p.Text)) : node.Text ?? "";
            value = TextValues.Parse(type, text);
            return true;
        }
        if (ItemType(type) is { } item)
        {
            value = Collection(type, item, Items(item, node, scope));
            return true;
        }
        if (KeyType(type) is { } key)
        {
            value = Map(type, key, node, scope);
            return true;
        }
        if (node.Text is { } name && node.Parts.Count == 0 && IsReference(type))
        {
            if (name.Trim().Length == 0)
                return true;
            value = Reference(type, name.Trim(), node, scope);
            return value != null;
        }
        if (typeof(SceneObject) == type || typeof(Component).IsAssignableFrom(type))
        {
            scope.Report(node, $"'{node.Name}' must be #Name or the name of a prefab");
            return false;
        }
        value = Data(type, node, existing, scope);
        return value != null;
    }

    private static bool IsReference(Type type) =>
        typeof(EngineObject).IsAssignableFrom(type) || type.IsInterface;

    private static EngineObject? Reference(Type type, string name, Node node, Scope scope)
    {
        if (name.StartsWith('#'))
        {
            if (References.Find(name, node, scope) is not [var o, ..])
                return null;
            EngineObject? found = References.As(type, o);
            if (found == null)
                scope.Report(node, $"'{o.Name}' has no {type.Name}");
            return found;
        }
        try
        {
            // An interface can be implemented by an asset or by a component of a prefab.
            Type kind = type.IsInterface && ContentLoader.Has(typeof(Asset), name) ? typeof(Asset) : type;
            if (ContentLoader.Find(kind, name, out string? problem) is not { } file)
            {
                scope.Report(node, problem);
                return null;
            }
            EngineObject? found = ContentLoader.Get(type, file);
            if (found == null)
                scope.Report(node, $"'{name}' has no {type.Name}");
            return found;
        }
        catch (ContentException e)
        {
            ContentLoader.Report(e.Fault);
            return null;
        }
    }

    /// <summary>Plain data or an inline asset. An existing instance is kept and its members are set.</summary>
    private static object? Data(Type type, Node node, object? existing, Scope scope)
    {
        Node named = node;
        // <shape><Sphere radius="1"/></shape>
        if (
            type.IsAbstract
            && scope.File.Extension == ".xml"
            && node.Parts.Count == 1
            && node.Type == node.Name
        )
            named = node.Parts[0];
        if (
            named.Type is { } name
            && (scope.File.Extension == ".json" || type.IsAbstract || IsItem(named, type))
        )
        {
            if (TypeNames.Find(name, type, out string? problem) is not { } found)
            {
                scope.Report(named, problem);
                return null;
            }
            type = found;
        }
        else if (type.IsAbstract)
        {
            scope.Report(node, $"'{node.Name}' doesn't specify the type of {type.Name}");
            return null;
        }
        if (existing?.GetType() != type || existing is Asset)
            existing = null;
        object value = existing ?? Make(type);
        if (value is Asset asset)
            ContentLoader.Loaded(asset);
        Fill(value, named, scope);
        return value;
    }

    /// <summary>The element of a list item can name the item's type; &lt;Item&gt; doesn't.</summary>
    private static bool IsItem(Node node, Type type) =>
        node.Name != "Item" && node.Name != type.Name && TypeNames.Find(node.Name, type) != null;

    private static object Make(Type type)
    {
        try
        {
            return Activator.CreateInstance(type, true)!;
        }
        catch (MissingMethodException)
        {
            throw new InvalidOperationException($"{type.Name} needs a constructor without parameters");
        }
    }

    private static Type? ItemType(Type type)
    {
        if (type.IsArray)
            return type.GetElementType();
        if (!type.IsGenericType || type.GenericTypeArguments.Length != 1)
            return null;
        Type item = type.GenericTypeArguments[0];
        return
            type.IsAssignableFrom(typeof(List<>).MakeGenericType(item))
            || typeof(ICollection<>).MakeGenericType(item).IsAssignableFrom(type)
            ? item
            : null;
    }

    private static Type? KeyType(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>)
            ? type.GenericTypeArguments[0]
            : null;

    private static object Collection(Type type, Type item, List<object?> items)
    {
        Array array = Array.CreateInstance(item, items.Count);
        for (int i = 0; i < items.Count; i++)
            array.SetValue(items[i], i);
        if (type.IsArray)
            return array;
        Type list = typeof(List<>).MakeGenericType(item);
        return Activator.CreateInstance(type.IsAssignableFrom(list) ? list : type, array)!;
    }

    private static object Map(Type type, Type key, Node node, Scope scope)
    {
        IDictionary map = (IDictionary)Activator.CreateInstance(type)!;
        foreach (Node part in node.Parts)
        {
            if (!Read(type.GenericTypeArguments[1], part, null, scope, out object? value))
                continue;
            object name = TextValues.Parse(key, part.Name);
            if (map.Contains(name))
                scope.Report(part, $"'{part.Name}' is listed twice");
            map[name] = value;
        }
        return map;
    }

    /// <summary>
    /// The items of a list: as elements, or as a text separated by commas or line breaks. <c>heroes/*</c> means all
    /// assets of a folder, <c>#Spawns/*</c> all children that have the required type.
    /// </summary>
    private static List<object?> Items(Type item, Node node, Scope scope)
    {
        List<object?> items = [];
        if (node.IsNull)
            return items;
        if (node.Parts.Count > 0 || node.IsList)
        {
            foreach (Node part in node.Parts)
            {
                if (part.Text?.EndsWith("/*") == true && IsReference(item))
                    items.AddRange(All(item, part.Text.Trim(), part, scope));
                else if (Read(item, part, null, scope, out object? value))
                    items.Add(value);
            }
            return items;
        }
        // In a text of several lines each line is one item, even if it contains commas.
        bool isLines = item == typeof(string) && node.Text?.Contains('\n') == true;
        foreach (string text in isLines ? Lines(node) : Texts(node))
        {
            if (text.EndsWith("/*") && IsReference(item))
                items.AddRange(All(item, text, node, scope));
            else if (
                Read(item, new Node(node.Name, node.Line) { Text = text }, null, scope, out object? value)
            )
                items.Add(value);
        }
        return items;
    }

    private static IEnumerable<string> Lines(Node node) =>
        node.Text!.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    private static IEnumerable<string> Texts(Node node) =>
        (node.Text ?? "").Split(
            Separators,
            StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries
        );

    private static IEnumerable<object?> All(Type item, string text, Node node, Scope scope)
    {
        if (text.StartsWith('#'))
            return (References.Find(text, node, scope) ?? [])
                .Select(o => References.As(item, o))
                .Where(c => c != null);
        string folder = text[..^1];
        List<ContentFile> files = ContentLoader.Index.Files.FindAll(f =>
            f.Path.StartsWith(folder) || f.Name.StartsWith(folder)
        );
        if (files.Count == 0)
            scope.Report(node, $"the folder '{folder}' is empty or missing");
        return files.Select(f => Reference(item, f.FullName, node, scope)).Where(a => a != null).ToList();
    }
}
