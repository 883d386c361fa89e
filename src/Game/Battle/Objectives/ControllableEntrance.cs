namespace Game;

/// <summary>Where a controllable can be entered.</summary>
public sealed class ControllableEntrance : FastBehaviour { }
