namespace Game.Meta;

/// <summary>Something that the server tells unasked.</summary>
public abstract partial class Event;
