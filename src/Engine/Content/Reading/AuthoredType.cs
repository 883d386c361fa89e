/*
 * Decides by reflection which fields and properties content may set, and caches the answer per
 * type. Of runs the constructor on first use, which copies the members of the base type through Of
 * again and then adds the type's own. Add keeps the list and both name tables in step, and Find
 * reads the tables.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The authored members of a type, those of its base types first.</summary>
internal sealed class AuthoredType
{
    /// <summary>
    /// Only the type's own members, because inherited ones come from the base type's entry, which
    /// also holds its private marked fields.
    /// </summary>
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, AuthoredType> Known = [];

    private readonly Dictionary<string, AuthoredMember> _exact = [];
    private readonly Dictionary<string, AuthoredMember> _loose = new(StringComparer.OrdinalIgnoreCase);

    private AuthoredType(Type type)
    {
        if (type.BaseType is { } above && above != typeof(object) && above != typeof(ValueType))
        {
            foreach (AuthoredMember member in Of(above).Members)
                Add(member);
        }
        // Components have many public members that are not authored, so theirs must be marked.
        bool isData = !typeof(Component).IsAssignableFrom(type);
        // Reflection promises no order, so sorting by token keeps the list stable.
        foreach (MemberInfo member in type.GetMembers(Own).OrderBy(m => m.MetadataToken))
        {
            if (member is not (FieldInfo or PropertyInfo { CanRead: true }))
                continue;
            if (member.IsDefined(typeof(AuthoredAttribute)) || isData && IsOpen(member))
                Add(new AuthoredMember(member));
        }
        // Added for Component itself only; derived components inherit it through the base list.
        if (type == typeof(Component))
            Add(new AuthoredMember(typeof(Component).GetProperty(nameof(Component.IsEnabled))!));
    }

    public List<AuthoredMember> Members { get; } = [];

    public static AuthoredType Of(Type type) => Known.GetOrAdd(type, t => new AuthoredType(t));

    /// <summary>By exact name, else ignoring case.</summary>
    public AuthoredMember? Find(string name) =>
        _exact.GetValueOrDefault(name) ?? _loose.GetValueOrDefault(name);

    private void Add(AuthoredMember member)
    {
        // An overriding property replaces that of the base type.
        int replaced = Members.RemoveAll(m =>
            m.Name == member.Name && m.Info is PropertyInfo && member.Info is PropertyInfo
        );
        Members.Add(member);
        // The latest member wins an exact name, but the first keeps the case-insensitive one
        // unless it was overridden. With Speed in a base type and speed in a derived one, SPEED
        // finds Speed.
        _exact[member.Name] = member;
        if (replaced > 0)
            _loose[member.Name] = member;
        else
            _loose.TryAdd(member.Name, member);
    }

    /// <summary>
    /// Indexers are left out because members are read and written without an index.
    /// </summary>
    private static bool IsOpen(MemberInfo member) =>
        member is FieldInfo field
            ? field is { IsPublic: true, IsInitOnly: false }
                && !field.IsDefined(typeof(NonSerializedAttribute))
            : member is PropertyInfo { GetMethod.IsPublic: true, SetMethod.IsPublic: true } property
                && property.GetIndexParameters().Length == 0;
}
