namespace Engine;

/// <summary>An asset type with a file format of its own, instead of its fields as JSON or XML.</summary>
public interface IOwnFormat
{
    /// <summary>
    /// Loads a file. Throws an <see cref="InvalidDataException"/> that describes what is wrong with it.
    /// </summary>
    static abstract Asset Read(string path);
}
