using System.Numerics;

namespace Engine;

/// <summary>
/// Builds the objects of a scene or prefab: <c>&lt;Object&gt;</c> for each, in it its components, named by their type,
/// and further objects. <c>&lt;Use prefab="…"&gt;</c> puts in what another file describes and changes it in place.
/// </summary>
internal sealed class TreeReader
{
    /// <summary>Marks a prefab whose users fill in what it leaves empty.</summary>
    public const string Partial = "isPartial";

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
    ];

    private readonly Scope _scope;
    private readonly Tree _tree = new();
    private readonly Dictionary<string, string> _settings = [];
    private readonly HashSet<string> _users;

    private TreeReader(ContentFile file, HashSet<string> users)
    {
        _scope = new Scope(file, null, _tree);
        _users = users;
    }

    public static SceneObject Prefab(ContentFile file)
    {
        var reader = new TreeReader(file, [file.Path]);
        return reader.Whole(null);
    }

    /// <summary>The roots of a scene, still outside of it.</summary>
    public static List<SceneObject> Scene(ContentFile file)
    {
        var reader = new TreeReader(file, [file.Path]);
        var scene = Library.Nodes(file);
        if (scene.Type != "Scene")
            throw new ContentException(
                new ContentFault(file.Path, scene.Line, "a scene begins with <Scene>")
            );
        foreach (var node in scene.Parts)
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
        var root = Build(Library.Nodes(_scope.File), parent);
        _tree.Roots.Add(root);
        _tree.RootName = root.Name;
        return root;
    }

    private SceneObject Build(Node node, SceneObject? parent)
    {
        if (node.Type is not ("Object" or "Use"))
            throw new ContentException(
                new ContentFault(
                    _scope.File.Path,
                    node.Line,
                    $"<Object> or <Use> expected, not <{node.Type}>"
                )
            );
        return node.Type == "Use" ? Use(node, parent) : Object(node, parent);
    }

    private SceneObject Object(Node node, SceneObject? parent)
    {
        var o = Begin(_scope.File.Title, parent);
        Rectangle(o, node, null);
        foreach (var part in node.Parts)
        {
            if (part.Type == null && !RectNames.Contains(part.Name) && !Basics(o, part))
                Set(o, part.Name, part);
        }
        Body(o, node, isNew: true);
        return o;
    }

    private SceneObject Use(Node node, SceneObject? parent)
    {
        var name = node.Parts.Find(p => p.Name == "prefab" && p.Type == null)?.Text ?? "";
        var file = Library.Find(typeof(SceneObject), name, out var problem);
        if (file != null && !_users.Add(file.Path))
            (file, problem) = (null, $"'{name}' uses itself");
        if (file == null)
        {
            _scope.Report(node, problem);
            return Begin(name, parent);
        }
        var inner = new TreeReader(file, _users);
        SceneObject o;
        try
        {
            o = inner.Whole(parent);
        }
        catch (ContentException e)
        {
            Library.Report(e.Fault);
            return Begin(name, parent);
        }
        finally
        {
            _users.Remove(file.Path);
        }
        Rectangle(o, node, inner._settings);
        foreach (var part in node.Parts)
        {
            if (part.Type != null || part.Name == "prefab" || Basics(o, part))
                continue;
            if (!inner._settings.TryGetValue(part.Name, out var paths))
            {
                if (!RectNames.Contains(part.Name))
                    Set(o, part.Name, part);
            }
            else
            {
                foreach (var path in paths.Split(',', StringSplitOptions.TrimEntries))
                    Set(o, path, part);
            }
        }
        // A variant of a prefab offers what that offers.
        if (parent == null)
        {
            foreach (var (setting, path) in inner._settings)
                _settings.TryAdd(setting, path);
        }
        Body(o, node, isNew: false);
        return o;
    }

    private static SceneObject Begin(string name, SceneObject? parent) =>
        parent != null ? new SceneObject(name, parent) : SceneObject.Detached(name);

    private void Body(SceneObject o, Node node, bool isNew)
    {
        var counts = new Dictionary<Type, int>();
        foreach (var part in node.Parts)
        {
            switch (part.Type)
            {
                case null:
                    break;
                case "Object" or "Use":
                    Build(part, o);
                    break;
                case "Let":
                    foreach (var setting in part.Parts)
                        _settings[setting.Name] = setting.Text ?? "";
                    break;
                case "At":
                    var path = part.Parts.Find(p => p.Name == "path")?.Text ?? "";
                    if (o.Find(path) is not { } inner)
                        _scope.Report(part, $"'{o.Name}' has no '{path}'");
                    else
                    {
                        Rectangle(inner, part, null);
                        foreach (var basic in part.Parts)
                        {
                            if (
                                basic.Type == null
                                && basic.Name != "path"
                                && !RectNames.Contains(basic.Name)
                                && !Basics(inner, basic)
                            )
                                Set(inner, basic.Name, basic);
                        }
                        Body(inner, part, isNew: false);
                    }
                    break;
                default:
                    Component(o, part, isNew, counts);
                    break;
            }
        }
    }

    /// <summary>A component of a used prefab is changed if it has one of that type, else added.</summary>
    private void Component(SceneObject o, Node node, bool isNew, Dictionary<Type, int> counts)
    {
        if (TypeNames.Find(node.Type!, typeof(Component), out var problem) is not { } type)
        {
            _scope.Report(node, problem);
            return;
        }
        var index = counts.GetValueOrDefault(type);
        counts[type] = index + 1;
        if (type == typeof(TileMap))
        {
            Tiles((TileMap)Add(o, type), node);
            return;
        }
        var c = isNew ? null : o.Components.Where(type.IsInstanceOfType).ElementAtOrDefault(index);
        Fill(c ?? Add(o, type), node);
    }

    /// <summary>A map is filled at once: what it places must be there when references are looked for.</summary>
    private void Tiles(TileMap map, Node node)
    {
        var own = new Node(node.Name, node.Line);
        foreach (var part in node.Parts.Where(p => p.Type is not ("Use" or "Block")))
            own.Add(part);
        ValueReader.Fill(map, own, _scope with { Owner = map.Object });
        if (map.Rows.Length == 0 || map.Rows.Any(row => row.Length != map.Columns))
        {
            var odd = Array.FindIndex(map.Rows, row => row.Length != map.Columns) + 1;
            _scope.Report(
                node,
                odd == 0 ? "the map is empty" : $"row {odd} of the map is not as long as the first"
            );
            return;
        }
        var reader = new TileReader(map, _scope, Build);
        foreach (var part in node.Parts.Where(p => p.Type is "Use" or "Block"))
            reader.Read(part);
    }

    private void Fill(Component c, Node node)
    {
        var scope = _scope with { Owner = c.Object };
        Library.Watch?.Invoke(c, node, scope);
        Library.Later(() => ValueReader.Fill(c, node, scope));
    }

    private static Component Add(SceneObject o, Type type)
    {
        var c = (Component)Activator.CreateInstance(type, true)!;
        o.Add(c);
        return c;
    }

    /// <summary>
    /// The place of a part of the interface, written on the object itself: one piece, because its settings build on
    /// each other.
    /// </summary>
    private void Rectangle(SceneObject o, Node node, Dictionary<string, string>? settings)
    {
        Node? place = null;
        foreach (var part in node.Parts)
        {
            if (
                part.Type != null
                || !RectNames.Contains(part.Name)
                || settings?.ContainsKey(part.Name) == true
            )
                continue;
            place ??= new Node(nameof(UiRect), node.Line);
            place.Add(part);
        }
        if (place != null)
            Fill(o.Components.FirstOrDefault(c => c is UiRect) ?? Add(o, typeof(UiRect)), place);
    }

    /// <summary>What every object has. False for any other setting.</summary>
    private bool Basics(SceneObject o, Node node)
    {
        var text = node.Text ?? "";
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
                    if (Layers.TryFind(text, out var layer))
                        o.Layer = layer;
                    else
                        _scope.Report(node, $"there is no layer '{text}'{Hint.For(text, Layers.Names)}");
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
    /// Sets one field from afar: <c>Component.field</c>, behind names of objects below, as in
    /// <c>Label.Text.value</c>.
    /// </summary>
    private void Set(SceneObject o, string path, Node node)
    {
        var steps = path.Split('.');
        var at = o;
        for (var i = 0; i < steps.Length - 1; i++)
        {
            var type = TypeNames.Find(steps[i], typeof(Component), out _);
            var c = type == null ? null : at.Components.FirstOrDefault(type.IsInstanceOfType);
            var next = c == null ? Below(at, steps[i]) : null;
            if (type != null && next == null)
            {
                c ??= Add(at, type);
                // The rest of the way leads through plain data.
                var part = node;
                for (var j = steps.Length - 1; j > i; j--)
                {
                    var whole = new Node(steps[j], node.Line)
                    {
                        Text = j == steps.Length - 1 ? node.Text : null,
                    };
                    if (j < steps.Length - 1)
                        whole.Add(part);
                    part = whole;
                }
                var fields = new Node(steps[i], node.Line);
                fields.Add(part);
                Fill(c, fields);
                return;
            }
            if (next == null)
            {
                _scope.Report(node, $"'{at.Name}' has no component or object '{steps[i]}'");
                return;
            }
            at = next;
        }
        _scope.Report(node, $"an object has no '{path}'");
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
