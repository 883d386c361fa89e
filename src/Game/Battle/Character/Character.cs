namespace Game;

/// <summary>The avatar of a participant in the battle.</summary>
public partial class Character : FastBehaviour;
