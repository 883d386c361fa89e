using System.Text.Json;

namespace Game;

public abstract partial class AbstractEnum
{
    private static readonly JsonDocumentOptions Options = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
    };

    /// <summary>
    /// Reads a file with the names and values of an id type; the file is named after the type. It is read immediately,
    /// because other content files refer to ids while they are parsed.
    /// </summary>
    public static Asset Read(string path)
    {
        string name = Path.GetFileNameWithoutExtension(path);
        Type type = typeof(AbstractEnum).Assembly.GetType($"{nameof(Game)}.{name}")
            ?? throw new InvalidDataException($"There is no id type '{name}'");
        AbstractEnum list = (AbstractEnum)Activator.CreateInstance(type)!;
        try
        {
            using JsonDocument document = JsonDocument.Parse(File.ReadAllText(path), Options);
            foreach (JsonProperty member in document.RootElement.EnumerateObject())
                list.AddFromFile(member.Name, member.Value.GetInt32());
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            throw new InvalidDataException(e.Message, e);
        }
        return list;
    }

    private void AddFromFile(string name, int value)
    {
        if (value <= NONE_VALUE)
            throw new InvalidDataException($"The value of {name} must be greater than 0");
        if (elements.Exists(e => e.value == value || e.name == name))
            throw new InvalidDataException($"Duplicate name {name} or value {value}");
        elements.Add(new Element(value, name));
        countValue = Math.Max(countValue, value + 1);
    }
}
