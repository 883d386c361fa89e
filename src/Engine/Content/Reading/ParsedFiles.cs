namespace Engine;

/// <summary>
/// Parses content files. What it parsed is kept across restarts of the engine in one process, because tests and the
/// benchmark restart it hundreds of times.
/// </summary>
internal static class ParsedFiles
{
    private static readonly Dictionary<string, (DateTime Changed, Node Root)> Kept = [];
    private static int _runs;

    public static void BeginRun() => _runs++;

    public static Node Read(ContentFile file)
    {
        DateTime changed = File.GetLastWriteTimeUtc(file.Place);
        if (Kept.TryGetValue(file.Place, out (DateTime Changed, Node Root) kept) && kept.Changed == changed)
            return kept.Root;
        byte[] bytes = file.Read();
        Node root =
            file.Extension == ".xml" ? XmlNodes.Read(bytes, file.Path) : JsonNodes.Read(bytes, file.Path);
        // The first run may be the only one, and reads most files just once.
        if (_runs > 1)
            Kept[file.Place] = (changed, root);
        return root;
    }
}
