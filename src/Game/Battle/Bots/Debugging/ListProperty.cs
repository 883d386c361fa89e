namespace Game.AI;

/// <summary>For developers: what one reason adds to an action.</summary>
public readonly record struct ListProperty(
    AIPropertyType propertyType,
    float propertyScore,
    Color propertyColor
)
{
    public string EditorName => $"{propertyScore:0.00} - {propertyType}";
}
