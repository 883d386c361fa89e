namespace Game;

/// <summary>Recorded input that drives a scripted character.</summary>
public sealed class CharacterInputSequence : Asset;
