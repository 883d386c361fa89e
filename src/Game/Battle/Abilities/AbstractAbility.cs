namespace Game;

/// <summary>What a hero can do besides shooting.</summary>
public abstract partial class AbstractAbility : Component;
