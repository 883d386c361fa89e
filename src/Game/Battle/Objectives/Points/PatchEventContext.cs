namespace Game;

/// <summary>Data about an event, for the conditions of badges.</summary>
public class PatchEventContext;
