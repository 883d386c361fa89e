namespace Engine;

/// <summary>The player's folder can't be used. The message is meant for the player.</summary>
public sealed class DataFolderException(string message, Exception inner) : Exception(message, inner);
