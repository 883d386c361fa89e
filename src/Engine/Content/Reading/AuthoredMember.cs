using System.Reflection;

namespace Engine;

/// <summary>A field or property that content files set and clones copy.</summary>
internal sealed class AuthoredMember
{
    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;
    private bool? _isRequired;

    public AuthoredMember(MemberInfo member)
    {
        _field = member as FieldInfo;
        _property = member as PropertyInfo;
        Info = member;
        Type = _field?.FieldType ?? _property!.PropertyType;
        Name = member.Name.StartsWith('<')
            ? member.Name[1..member.Name.IndexOf('>')]
            : member.Name.TrimStart('_');
    }

    public MemberInfo Info { get; }
    public string Name { get; }
    public Type Type { get; }

    /// <summary>False for read-only members whose object is filled in place, as with signals.</summary>
    public bool CanSet => _field != null || _property!.CanWrite;

    /// <summary>A reference that must not be null, which is known from its nullable annotation.</summary>
    public bool IsRequired => _isRequired ??= FindRequired();

    public object? Get(object from) => _field != null ? _field.GetValue(from) : _property!.GetValue(from);

    public void Set(object to, object? value)
    {
        if (_field != null)
            _field.SetValue(to, value);
        else
            _property!.SetValue(to, value);
    }

    private bool FindRequired()
    {
        if (Type.IsValueType)
            return false;
        NullabilityInfoContext context = new();
        NullabilityInfo info = _field != null ? context.Create(_field) : context.Create(_property!);
        return info.ReadState == NullabilityState.NotNull;
    }
}
