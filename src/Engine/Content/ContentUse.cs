/*
 * Compares what content holds with what the component types offer. Add walks an object and the
 * plain data below it, noting in the sets which components, references and methods are used.
 * FindUnused subtracts those sets from what reflection finds, so Add must have seen all content
 * first; a component it never met is reported as unused.
 */
using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>
/// Collects the components and authored references that content uses, to find unused ones, which no other check
/// reports.
/// </summary>
public sealed class ContentUse
{
    private readonly HashSet<Type> _components = [];
    private readonly HashSet<Type> _types = [];
    private readonly HashSet<string> _filled = [];
    private readonly HashSet<string> _handlers = [];
    private readonly HashSet<string> _clipEvents = [];
    private readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);

    /// <summary>
    /// Components that no content uses, as "Type", references that no content sets, as "Type.field", and methods with
    /// <see cref="CalledByContentAttribute"/> that no content names, as "Type.Method". The fields of unused components
    /// are omitted.
    /// </summary>
    public List<string> FindUnused()
    {
        IEnumerable<string> components = TypeNames
            .All(typeof(Component))
            .Where(t => !_components.Contains(t))
            .Select(Name);
        IEnumerable<string> fields = _types
            .SelectMany(t => AuthoredType.Of(t).Members)
            .Where(IsReference)
            .Select(Name);
        // A clip event is matched by method name alone, so it clears that name on every component,
        // while signal handlers are matched together with their type.
        IEnumerable<string> methods = TypeNames
            .All(typeof(Component))
            .SelectMany(SignalCall.Methods)
            .Where(m => m.IsDefined(typeof(CalledByContentAttribute), false))
            .Where(m => !_clipEvents.Contains(m.Name))
            .Select(Name)
            .Except(_handlers);
        return
        [
            .. components
                .Concat(fields.Except(_filled))
                .Concat(methods)
                .Distinct()
                .Order(StringComparer.Ordinal),
        ];
    }

    internal void Add(object data)
    {
        Type type = data.GetType();
        // Comparing by reference ends cycles and walks shared data once. Boxed value types have no
        // lasting identity, so they are walked each time.
        if (!type.IsValueType && !_seen.Add(data))
            return;
        if (data is ISignal signal)
            _handlers.UnionWith(signal.Calls.Select(c => c.FindMethod()).OfType<MethodInfo>().Select(Name));
        if (data is ClipEvent e)
            _clipEvents.Add(e.Call);
        _types.Add(type);
        // Using a component also uses its base types. The walk stops at a type already recorded,
        // because its bases were recorded with it.
        for (Type? t = type; data is Component && t != null && _components.Add(t); )
            t = t.BaseType;
        foreach (AuthoredMember member in AuthoredType.Of(type).Members)
        {
            bool isReference = IsReference(member);
            if (!isReference && TextValues.Knows(member.Type) || member.Get(data) is not { } value)
                continue;
            // A dictionary's keys are not visited, and a single object becomes a list of one. An
            // empty list leaves its reference unfilled.
            foreach (
                object item in value is IDictionary map ? map.Values : value as IEnumerable ?? new[] { value }
            )
            {
                if (item == null)
                    continue;
                if (isReference)
                    _filled.Add(Name(member));
                // Plain data is entered recursively; an engine object only counts as a reference,
                // unless it is an asset with an empty name.
                if (
                    item is Asset { AssetName: "" }
                    || item is not EngineObject && !TextValues.Knows(item.GetType())
                )
                    Add(item);
            }
        }
    }

    private static bool IsReference(AuthoredMember member) => IsReference(member.Type);

    private static bool IsReference(Type type) =>
        typeof(EngineObject).IsAssignableFrom(type)
        || type.IsArray && IsReference(type.GetElementType()!)
        || type.IsGenericType && type.GenericTypeArguments.Any(IsReference);

    /// <summary>
    /// Named after the declaring type, so an inherited field filled through one derived type counts
    /// as filled for all.
    /// </summary>
    private static string Name(AuthoredMember member) => $"{Name(member.Info.DeclaringType!)}.{member.Name}";

    private static string Name(MethodInfo method) => $"{Name(method.DeclaringType!)}.{method.Name}";

    /// <summary>The shortest name that a content file may use.</summary>
    private static string Name(Type type) =>
        type.IsGenericType || TypeNames.Find(type.Name, typeof(object)) == type
            ? type.Name
            : TypeNames.FullName(type);
}
