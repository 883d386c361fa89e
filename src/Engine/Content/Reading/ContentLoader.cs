using System.Reflection;

namespace Engine;

/// <summary>
/// The cache of loaded content. Loading has two passes: objects are created first, so that they can refer to each
/// other, and then filled.
/// </summary>
internal static class ContentLoader
{
    private static readonly Dictionary<string, EngineObject> Known = [];
    private static readonly Dictionary<(Type, string), EngineObject> Asked = [];
    private static readonly Dictionary<string, Node> Trees = [];
    private static readonly Queue<Action> Fills = [];
    private static readonly Dictionary<EngineObject, Action> Unfilled = [];
    private static readonly List<Asset> Fresh = [];
    private static List<(string Folder, Type Type)>? _folders;
    private static ContentIndex? _index;
    private static bool _isFilling;

    public static ContentIndex Index => _index ??= new ContentIndex(Files.Content);

    /// <summary>Everything that has been loaded.</summary>
    public static IReadOnlyCollection<EngineObject> All => Known.Values;

    /// <summary>Raised for each error that leaves the rest of a file usable.</summary>
    public static event Action<ContentFault>? Faulted;

    public static void Reset()
    {
        foreach (EngineObject asset in Known.Values)
            asset.IsDestroyed = true;
        Known.Clear();
        Asked.Clear();
        Trees.Clear();
        Fills.Clear();
        Unfilled.Clear();
        Fresh.Clear();
        _folders = null;
        _index = null;
        _isFilling = false;
        ParsedFiles.BeginRun();
    }

    public static void Report(string file, int line, string text) =>
        Report(new ContentFault(file, line, text));

    public static void Report(ContentFault fault)
    {
        if (Faulted is { } listener)
            listener(fault);
        else
            Log.Error(fault.ToString());
    }

    /// <summary>
    /// An asset, the root of a prefab or a component on it. Throws if the file is missing or unreadable.
    /// </summary>
    public static EngineObject Get(Type type, string name)
    {
        if (Asked.TryGetValue((type, name), out EngineObject? known))
            return known;
        if (Find(type, name, out string? problem) is not { } file)
            throw new ContentException(new ContentFault(Files.Content, 0, problem));
        EngineObject? found = Get(type, file);
        // Code that requests an asset during loading, for example to resolve an id by name, needs its data already.
        if (found != null && Unfilled.Remove(found, out Action? fill))
            fill();
        return Asked[(type, name)] = found
            ?? throw new ContentException(new ContentFault(file.Path, 0, $"contains no {type.Name}"));
    }

    public static EngineObject? Get(Type type, ContentFile file)
    {
        if (!Known.TryGetValue(file.Place, out EngineObject? found))
        {
            if (file.IsTree)
                Known[file.Place] = found = TreeReader.Prefab(file);
            else
                found = ReadAsset(type, file);
            Fill();
        }
        if (type.IsInstanceOfType(found))
            return found;
        return found is SceneObject root ? root.Components.FirstOrDefault(type.IsInstanceOfType) : null;
    }

    public static bool Has(Type type, string name) => Index.Has(name, f => IsOf(f, type));

    public static ContentFile? Find(Type type, string name, out string problem) =>
        Index.Find(name, f => IsOf(f, type), IsTree(type) ? "prefab" : type.Name, out problem);

    private static bool IsTree(Type type) => !typeof(Asset).IsAssignableFrom(type);

    private static bool IsOf(ContentFile file, Type type) =>
        IsTree(type) ? file.IsTree && !file.IsScene : !file.IsTree && Fits(file, type);

    /// <summary>The type that a file names or that its folder determines; null if unknown.</summary>
    public static Type? TypeOf(ContentFile file)
    {
        if (file.Extension is not (".json" or ".xml"))
            return TypeNames.Find("Texture", typeof(Asset));
        if (TypeNames.Find(file.Title, typeof(Asset)) is { } named)
            return named;
        _folders ??=
        [
            .. TypeNames
                .All(typeof(Asset))
                .Select(t => (t.GetCustomAttribute<FolderAttribute>()?.Path + "/", t))
                .Where(t => t.Item1.Length > 1)
                .OrderByDescending(t => t.Item1.Length),
        ];
        return _folders.Find(f => file.Path.StartsWith(f.Folder)).Type;
    }

    public static Node Nodes(ContentFile file)
    {
        if (!Trees.TryGetValue(file.Place, out Node? root))
        {
            root = ParsedFiles.Read(file);
            // Assets are loaded once, trees each time they are used.
            if (file.IsTree)
                Trees[file.Place] = root;
        }
        return root;
    }

    /// <summary>Called for each component, asset and plain data that files fill; used by the content check.</summary>
    public static Action<object, Node, Scope>? Watch { get; set; }

    /// <summary>Defers a callback until all objects of the first pass exist.</summary>
    public static void Later(Action fill) => Fills.Enqueue(fill);

    /// <summary>Schedules <see cref="Asset.OnLoaded"/> for when the asset and all it refers to are filled.</summary>
    public static void Loaded(Asset asset) => Fresh.Add(asset);

    public static void Fill()
    {
        if (_isFilling)
            return;
        _isFilling = true;
        try
        {
            while (Fills.TryDequeue(out Action? fill))
                fill();
        }
        finally
        {
            _isFilling = false;
        }
        Asset[] fresh = Fresh.ToArray();
        Fresh.Clear();
        // Referenced assets were added later, but must be complete earlier.
        for (int i = fresh.Length - 1; i >= 0; i--)
        {
            try
            {
                fresh[i].TellLoaded();
            }
            catch (Exception e)
            {
                Log.Exception(e, fresh[i]);
            }
        }
    }

    private static bool Fits(ContentFile file, Type type) =>
        TypeOf(file) is not { } own || type.IsAssignableFrom(own) || own.IsAssignableFrom(type);

    private static Asset ReadAsset(Type wanted, ContentFile file)
    {
        Type type = TypeOf(file) ?? wanted;
        if (typeof(IOwnFormat).IsAssignableFrom(type))
            return ReadOwnFormat(type, file);
        Node node = Nodes(file);
        if (type.IsAssignableFrom(wanted))
            type = wanted;
        if (node.Type is { } name)
        {
            type = TypeNames.Find(name, type, out string? problem)
                ?? throw new ContentException(new ContentFault(file.Path, node.Line, problem));
        }
        if (type.IsAbstract)
            throw new ContentException(
                new ContentFault(
                    file.Path,
                    node.Line,
                    $"doesn't specify the type of {type.Name}; add \"$type\""
                )
            );
        Asset asset = (Asset)Activator.CreateInstance(type, true)!;
        asset.AssetName = file.Title;
        Known[file.Place] = asset;
        Loaded(asset);
        Unfilled[asset] = () => ValueReader.Fill(asset, node, new Scope(file));
        Later(() =>
        {
            if (Unfilled.Remove(asset, out Action? fill))
                fill();
        });
        return asset;
    }

    private static Asset ReadOwnFormat(Type type, ContentFile file)
    {
        try
        {
            Func<string, Asset> read = typeof(ContentLoader)
                .GetMethod(nameof(Read), BindingFlags.NonPublic | BindingFlags.Static)!
                .MakeGenericMethod(type)
                .CreateDelegate<Func<string, Asset>>();
            Asset asset = read(file.Place);
            asset.AssetName = file.Title;
            Known[file.Place] = asset;
            Loaded(asset);
            return asset;
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            throw new ContentException(new ContentFault(file.Path, 0, e.Message), e);
        }
    }

    private static Asset Read<T>(string path)
        where T : Asset, IOwnFormat => T.Read(path);
}
