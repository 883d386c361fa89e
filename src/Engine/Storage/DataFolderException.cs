namespace Engine;

/// <summary>The player's data folder can't be used. The message is shown to the player.</summary>
public sealed class DataFolderException(string message, Exception inner) : Exception(message, inner);
