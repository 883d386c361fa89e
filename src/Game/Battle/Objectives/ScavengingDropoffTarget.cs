namespace Game;

/// <summary>Where supplies are delivered.</summary>
public sealed class ScavengingDropoffTarget : FastBehaviour;
