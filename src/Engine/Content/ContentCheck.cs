using System.Collections;

namespace Engine;

/// <summary>Validates the whole content folder.</summary>
public static class ContentCheck
{
    private const int MaxDepth = 20;

    /// <summary>
    /// Returns unknown names, broken references, required references that are missing, problems reported by <see
    /// cref="IChecked"/>, and errors logged meanwhile. Everything is loaded anew.
    /// </summary>
    public static List<ContentFault> Run(ContentUse? use = null)
    {
        List<ContentFault> faults = [];
        Dictionary<object, (Node Node, Scope Scope, string User)> filled = new(
            ReferenceEqualityComparer.Instance
        );
        HashSet<SceneObject> partial = [];
        string at = "";
        void Collect(ContentFault fault) => faults.Add(fault);
        void Overhear(LogEntry entry)
        {
            if (entry.Kind >= LogKind.Error)
                faults.Add(new ContentFault(at, 0, entry.Text));
        }

        ContentLoader.Reset();
        ContentLoader.Faulted += Collect;
        ContentLoader.Watch = (target, node, scope) => filled[target] = (node, scope, at);
        Log.Written += Overhear;
        try
        {
            // Files that name their own type come first: references to the others then determine their types.
            foreach (
                ContentFile file in ContentLoader.Index.Files.OrderBy(f =>
                    !f.IsTree && ContentLoader.TypeOf(f) == null
                )
            )
            {
                at = file.Path;
                try
                {
                    Read(file, partial);
                }
                catch (ContentException e)
                {
                    Collect(e.Fault);
                }
            }
            foreach ((object target, (Node node, Scope scope, string user)) in filled)
            {
                at = scope.File.Path;
                use?.Add(target);
                if (scope.Owner is { } owner && partial.Contains(Top(owner)))
                    continue;
                string where = IsPartial(scope.File) ? $" where {user} uses it" : "";
                // This includes the plain data inside.
                if (target is EngineObject)
                    FindEmpty(target, target.GetType().Name, 0, text =>
                        Collect(new ContentFault(at, node.Line, text + where))
                    );
                foreach (string text in (target as IChecked)?.Check() ?? [])
                    Collect(new ContentFault(at, node.Line, $"{target.GetType().Name}: {text}"));
            }
        }
        finally
        {
            ContentLoader.Faulted -= Collect;
            ContentLoader.Watch = null;
            Log.Written -= Overhear;
        }
        // The faults of a prefab are reported again wherever it is used.
        return [.. faults.Distinct()];
    }

    private static void Read(ContentFile file, HashSet<SceneObject> partial)
    {
        if (file.IsScene)
        {
            TreeReader.Scene(file);
            ContentLoader.Fill();
        }
        else if (file.IsTree)
        {
            SceneObject root = (SceneObject)ContentLoader.Get(typeof(SceneObject), file)!;
            if (IsPartial(file))
                partial.Add(root);
        }
        else
            (ContentLoader.Get(ContentLoader.TypeOf(file) ?? typeof(Asset), file) as Asset)?.Complete();
    }

    private static bool IsPartial(ContentFile file) =>
        file.IsTree
        && ContentLoader.Nodes(file).Parts.Exists(p => p.Name == TreeReader.Partial && p.Text == "true");

    private static SceneObject Top(SceneObject o)
    {
        while (o.Parent != null)
            o = o.Parent;
        return o;
    }

    private static void FindEmpty(object data, string path, int depth, Action<string> report)
    {
        if (depth > MaxDepth)
            return;
        foreach (AuthoredMember member in AuthoredType.Of(data.GetType()).Members)
        {
            if (member.Type.IsValueType && TextValues.Knows(member.Type))
                continue;
            object? value = member.Get(data);
            if (value == null)
            {
                if (member.IsRequired)
                    report($"{path} needs '{member.Name}'");
            }
            else if (value is IEnumerable items and not string)
            {
                int i = 0;
                foreach (object item in items)
                {
                    if (IsData(item))
                        FindEmpty(item, $"{path}.{member.Name}[{i}]", depth + 1, report);
                    i++;
                }
            }
            else if (IsData(value))
                FindEmpty(value, $"{path}.{member.Name}", depth + 1, report);
        }
    }

    private static bool IsData(object? value) =>
        value != null
        && value is not (EngineObject or string or ISignal)
        && !TextValues.Knows(value.GetType());
}
