namespace Game.AI;

/// <summary>Debug data: one consideration's contribution to an action's score.</summary>
public readonly record struct ListProperty(
    AIPropertyType propertyType,
    float propertyScore,
    Color propertyColor
)
{
    public string EditorName => $"{propertyScore:0.00} - {propertyType}";
}
