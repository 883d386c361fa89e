namespace Game;

/// <summary>An id without names, handed out by the catalogue that holds its rows.</summary>
[AttributeUsage(AttributeTargets.Struct)]
public sealed class NumberIdAttribute : IdAttribute
{
    public override AbstractEnum? List => null;
}
