using System.Numerics;

namespace Engine;

/// <summary>
/// Creates the objects of a scene or prefab. <c>&lt;Object&gt;</c> is an object; it contains its components, named by
/// their type, and child objects. <c>&lt;Use prefab="…"&gt;</c> inserts a prefab and overrides its settings;
/// <c>&lt;button&gt;</c> does so with <c>kit/button</c>.
/// </summary>
internal sealed class TreeReader
{
    /// <summary>Marks a prefab with required references that its users must set.</summary>
    public const string Partial = "isPartial";

    private const string Kit = "kit/";

    /// <summary>The alias that defines the parent of the child objects that users add to a prefab.</summary>
    private const string Children = "children";

    private static readonly HashSet<string> RectNames =
    [
        "anchor",
        "pivot",
        "x",
        "y",
        "width",
        "height",
        "left",
        "right",
        "top",
        "bottom",
        "neverFlips",
    ];

    private readonly Scope _scope;
    private readonly Tree _tree = new();
    private readonly Dictionary<string, string> _settings = [];
    private readonly HashSet<string> _users;
    private Node? _first;

    private TreeReader(ContentFile file, HashSet<string> users)
    {
        _scope = new Scope(file, null, _tree);
        _users = users;
    }

    public static SceneObject Prefab(ContentFile file)
    {
        TreeReader reader = new(file, [file.Place]);
        return reader.Whole(null);
    }

    /// <summary>Creates the roots of a scene, without adding them to it.</summary>
    public static List<SceneObject> Scene(ContentFile file)
    {
        TreeReader reader = new(file, [file.Place]);
        Node scene = ContentLoader.Nodes(file);
        if (scene.Type != "Scene")
            throw new ContentException(
                new ContentFault(file.Path, scene.Line, "a scene begins with <Scene>")
            );
        foreach (Node node in scene.Parts)
        {
            if (node.Type == null)
                reader._scope.Report(node, $"a scene has no '{node.Name}'");
            else
                reader._tree.Roots.Add(reader.Build(node, null));
        }
        return reader._tree.Roots;
    }

    private SceneObject Whole(SceneObject? parent)
    {
        _first = ContentLoader.Nodes(_scope.File);
        SceneObject root = Build(_first, parent);
        _tree.Roots.Add(root);
        _tree.RootName = root.Name;
        return root;
    }

    private SceneObject Build(Node node, SceneObject? parent)
    {
        if (node.Type == "Object")
            return Object(node, parent);
        if (node.Type == "Use")
            return Use(node, parent, node.Parts.Find(p => p.Name == "prefab" && p.Type == null)?.Text ?? "");
        if (IsPiece(node.Type))
            return Use(node, parent, Kit + node.Type);
        throw new ContentException(
            new ContentFault(_scope.File.Path, node.Line, $"<Object> or <Use> expected, not <{node.Type}>")
        );
    }

    /// <summary>Elements in lower case are prefabs of the UI kit.</summary>
    private static bool IsPiece(string? type) => type != null && char.IsLower(type[0]);

    private SceneObject Object(Node node, SceneObject? parent)
    {
        string? name = node.Parts.Find(p => p.Name == "name" && p.Type == null)?.Text;
        SceneObject o = Begin(name ?? _scope.File.Title, parent);
        // The rectangle goes before the children: a child would otherwise create a default one that fills the parent.
        if (node.Parts.Exists(p => p.Type == null && RectNames.Contains(p.Name)))
            Add(o, typeof(UiRect));
        Body(o, o, node, isNew: true);
        Attributes(o, node, []);
        return o;
    }

    private SceneObject Use(Node node, SceneObject? parent, string name)
    {
        ContentFile? file = ContentLoader.Find(typeof(SceneObject), name, out string? problem);
        if (file != null && !_users.Add(file.Place))
            (file, problem) = (null, $"'{name}' uses itself");
        if (file == null)
        {
            _scope.Report(node, problem);
            return Begin(name, parent);
        }
        TreeReader inner = new(file, _users);
        SceneObject o;
        try
        {
            o = inner.Whole(parent);
        }
        catch (ContentException e)
        {
            ContentLoader.Report(e.Fault);
            return Begin(name, parent);
        }
        finally
        {
            _users.Remove(file.Place);
        }
        // A prefab based on another one inherits its aliases.
        if (node == _first)
        {
            foreach ((string setting, string path) in inner._settings)
                _settings.TryAdd(setting, path);
        }
        SceneObject inside = o;
        if (inner._settings.TryGetValue(Children, out string? place) && Below(o, place) is { } found)
            inside = found;
        Attributes(o, node, inner._settings);
        Body(o, inside, node, isNew: false);
        return o;
    }

    private static SceneObject Begin(string name, SceneObject? parent) =>
        parent != null ? new SceneObject(name, parent) : SceneObject.Detached(name);

    /// <summary>Reads the content of an element: components of the object, and child objects.</summary>
    private void Body(SceneObject o, SceneObject inside, Node node, bool isNew)
    {
        Dictionary<Type, int> counts = [];
        foreach (Node part in node.Parts)
        {
            switch (part.Type)
            {
                case null:
                    break;
                case "Object" or "Use":
                    Build(part, inside);
                    break;
                case "Let":
                    foreach (Node setting in part.Parts)
                        _settings[setting.Name] = setting.Text ?? "";
                    break;
                case "At":
                    string path = part.Parts.Find(p => p.Name == "path")?.Text ?? "";
                    if (o.Find(path) is not { } inner)
                        _scope.Report(part, $"'{o.Name}' has no '{path}'");
                    else
                    {
                        Attributes(inner, part, []);
                        Body(inner, inner, part, isNew: false);
                    }
                    break;
                case var type when IsPiece(type):
                    Build(part, inside);
                    break;
                default:
                    Component(o, part, isNew, counts);
                    break;
            }
        }
    }

    /// <summary>A component overrides the settings of an existing one of that type, else it is added.</summary>
    private void Component(SceneObject o, Node node, bool isNew, Dictionary<Type, int> counts)
    {
        if (TypeNames.Find(node.Type!, typeof(Component), out string? problem) is not { } type)
        {
            _scope.Report(node, problem);
            return;
        }
        int index = counts.GetValueOrDefault(type);
        counts[type] = index + 1;
        if (type == typeof(TileMap))
        {
            Tiles((TileMap)Add(o, type), node);
            return;
        }
        Component? c = o.Components.Where(c => c.GetType() == type).ElementAtOrDefault(index);
        if (c == null && !isNew)
            c = o.Components.Where(type.IsInstanceOfType).ElementAtOrDefault(index);
        Fill(c ?? AddTo(o, type, node), node);
    }

    /// <summary>
    /// Adds a component to an object that may have others. Reports a type derived from that of an existing component:
    /// it would not replace that one, and both would run, each with half of the settings.
    /// </summary>
    private Component AddTo(SceneObject o, Type type, Node node)
    {
        if (o.Components.FirstOrDefault(c => type.IsSubclassOf(c.GetType())) is { } general)
            _scope.Report(
                node,
                $"'{o.Name}' has a {general.GetType().Name} already, and {type.Name} is one too; use a prefab without it"
            );
        return Add(o, type);
    }

    /// <summary>Creates the tiles immediately, because references may point to them.</summary>
    private void Tiles(TileMap map, Node node)
    {
        Node own = new(node.Name, node.Line);
        foreach (Node part in node.Parts.Where(p => p.Type is not ("Use" or "Block")))
            own.Add(part);
        Scope scope = _scope with { Owner = map.Object };
        ValueReader.Fill(map, own, scope);
        if (map.Rows.Length == 0 || map.Rows.Any(row => row.Length != map.Columns))
        {
            int odd = Array.FindIndex(map.Rows, row => row.Length != map.Columns) + 1;
            _scope.Report(
                node,
                odd == 0 ? "the map is empty" : $"row {odd} of the map is not as long as the first"
            );
            return;
        }
        TileReader reader = new(map, _scope, Build);
        foreach (Node part in node.Parts.Where(p => p.Type is "Use" or "Block"))
            reader.Read(part);
    }

    private void Fill(Component c, Node node)
    {
        Scope scope = _scope with { Owner = c.Object };
        ContentLoader.Later(() => ValueReader.Fill(c, node, scope));
    }

    private static Component Add(SceneObject o, Type type)
    {
        Component c = (Component)Activator.CreateInstance(type, true)!;
        o.Add(c);
        return c;
    }

    /// <summary>Sets a property that every object has. False for any other setting.</summary>
    private bool Basics(SceneObject o, Node node)
    {
        string text = node.Text ?? "";
        try
        {
            switch (node.Name)
            {
                case "name":
                    o.Name = text;
                    return true;
                case "position":
                    o.LocalPosition = (Vector3)TextValues.Parse(typeof(Vector3), text);
                    return true;
                case "angles":
                    o.LocalAngles = (Vector3)TextValues.Parse(typeof(Vector3), text);
                    return true;
                case "scale":
                    o.LocalScale = (Vector3)TextValues.Parse(typeof(Vector3), text);
                    return true;
                case "isActive":
                    o.IsActive = (bool)TextValues.Parse(typeof(bool), text);
                    return true;
                case "layer":
                    if (Layers.TryFind(text, out int layer))
                        o.Layer = layer;
                    else
                        _scope.Report(
                            node,
                            $"there is no layer '{text}'{NameSuggestion.For(text, Layers.Names)}"
                        );
                    return true;
                case Partial:
                    return true;
                default:
                    return false;
            }
        }
        catch (FormatException e)
        {
            _scope.Report(node, $"{node.Name}: {e.Message}");
            return true;
        }
    }

    /// <summary>
    /// Reads the attributes of an object's element: properties of the object, aliases of its prefab, paths to fields
    /// of descendants as in <c>Label.Text.value</c>, or else a field of the first component that has it.
    /// </summary>
    private void Attributes(SceneObject o, Node node, Dictionary<string, string> settings)
    {
        // Collected first, so that the fields of each component are set in the order of their declaration.
        Dictionary<Component, Node> fields = [];
        foreach (Node part in node.Parts)
        {
            if (part.Type != null || part.Name is "prefab" or "path" || Basics(o, part))
                continue;
            if (settings.TryGetValue(part.Name, out string? paths))
            {
                foreach (string path in paths.Split(',', StringSplitOptions.TrimEntries))
                    Set(o, path, part, fields);
            }
            else
                Set(o, part.Name, part, fields);
        }
        foreach ((Component c, Node all) in fields)
            Fill(c, all);
    }

    private void Set(SceneObject o, string path, Node node, Dictionary<Component, Node> fields)
    {
        // Names of rectangle properties such as "width" mean the object's rectangle, even if another component has
        // them.
        string[] steps = RectNames.Contains(path) ? [nameof(UiRect), path] : path.Split('.');
        SceneObject at = o;
        for (int i = 0; i < steps.Length - 1; i++)
        {
            Type? type = TypeNames.Find(steps[i], typeof(Component));
            Component? c = type == null ? null : at.Components.FirstOrDefault(type.IsInstanceOfType);
            SceneObject? next = c == null ? Below(at, steps[i]) : null;
            if (type != null && next == null)
            {
                Put(c ?? AddTo(at, type, node), steps[(i + 1)..]);
                return;
            }
            if (next == null)
            {
                _scope.Report(node, $"'{at.Name}' has no component or object '{steps[i]}'");
                return;
            }
            at = next;
        }
        if (
            at.Components.FirstOrDefault(c => AuthoredType.Of(c.GetType()).Find(steps[^1]) != null) is
            { } owner
        )
            Put(owner, steps[^1..]);
        else if (!Basics(at, new Node(steps[^1], node.Line) { Text = node.Text }))
            _scope.Report(node, $"nothing on '{at.Name}' has an authored '{steps[^1]}'");

        void Put(Component c, string[] way)
        {
            // The steps after the first lead through nested data.
            Node part = new(way[^1], node.Line) { Text = node.Text };
            for (int i = way.Length - 2; i >= 0; i--)
            {
                Node whole = new(way[i], node.Line);
                whole.Add(part);
                part = whole;
            }
            if (!fields.TryGetValue(c, out Node? all))
                fields[c] = all = new Node(c.GetType().Name, node.Line);
            all.Add(part);
        }
    }

    private static SceneObject? Below(SceneObject o, string name)
    {
        IReadOnlyList<SceneObject> level = o.Children;
        while (level.Count > 0)
        {
            if (level.FirstOrDefault(c => c.Name == name) is { } found)
                return found;
            level = [.. level.SelectMany(c => c.Children)];
        }
        return null;
    }
}
