namespace Engine;

/// <summary>Marks a member whose body is still to come. It does nothing until then; <c>./test</c> prints how many are left.</summary>
[AttributeUsage(AttributeTargets.All, AllowMultiple = false, Inherited = false)]
public sealed class PendingAttribute(string what) : Attribute
{
    public string What { get; } = what;
}
