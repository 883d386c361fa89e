namespace Game;

/// <summary>What a badge may ask about an event.</summary>
public class PatchEventContext;
