namespace Engine;

/// <summary>An asset whose files are neither its fields as JSON nor as XML.</summary>
public interface IOwnFormat
{
    /// <summary>Reads a file. An <see cref="InvalidDataException"/> tells what is wrong with it.</summary>
    static abstract Asset Read(string path);
}
