namespace Game;

/// <summary>Things that a skin brings along for its special animation.</summary>
[Pending("plays with the animation")]
public partial class SpecialAnimationProps : Component;
