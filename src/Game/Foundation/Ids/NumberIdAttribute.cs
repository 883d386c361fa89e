namespace Game;

/// <summary>An id without names; its values are defined by the catalogue that contains its rows.</summary>
[AttributeUsage(AttributeTargets.Struct)]
public sealed class NumberIdAttribute : IdAttribute
{
    public override AbstractEnum? List => null;
}
