/*
 * Keeps the names and values of one id type and finds the list for a given type. The static
 * methods take the list class as type argument and go through GetInstance, which looks in a shared
 * map, then among the scene's lists, then in the assets under "ids/" and the class name. The
 * instance methods search the elements in order. Changes to the elements must keep countValue
 * above every value in use.
 */
namespace Game;

/// <summary>
/// A list of named ids that content can extend without a new build. 0 always means none. <see cref="countValue"/> also
/// determines how many bits an id takes in a battle packet.
/// </summary>
public abstract partial class AbstractEnum : Asset, IOwnFormat
{
    public record struct Element(int value, string name);

    public const int NONE_VALUE = 0;
    internal const string NoneName = "NONE";

    private static Dictionary<Type, AbstractEnum> _instances = [];

    /// <summary>
    /// One more than the highest value: values 1 and 5 need 6. It starts at 1 because 0 is taken by
    /// none.
    /// </summary>
    public int countValue = 1;
    public bool reuseDeletedValues = true;
    public List<Element> elements = [];

    /// <summary>Registers the id lists that a scene references.</summary>
    public static void LoadInstances() =>
        _instances = AbstractEnumStorage.Instance.Exists() ? AbstractEnumStorage.Instance.GetEnums() : [];

    public static T? GetInstance<T>()
        where T : AbstractEnum
    {
        if (_instances.TryGetValue(typeof(T), out AbstractEnum? known) && known.Exists())
            return (T)known;
        // This replaces the whole map, so lists cached from the assets are fetched again at their
        // next request. A list from the scene takes precedence over the asset of the same type.
        LoadInstances();
        if (!_instances.ContainsKey(typeof(T)) && Assets.Has<T>("ids/" + typeof(T).Name))
            _instances[typeof(T)] = Assets.Get<T>("ids/" + typeof(T).Name);
        return (T?)_instances.GetValueOrDefault(typeof(T));
    }

    public static bool IsNoneValue(int value) => value == NONE_VALUE;

    /// <summary>
    /// 0 gives "NONE" even without a list, and addId does not affect it. An unknown value or a
    /// missing list gives null.
    /// </summary>
    public static string? GetElementNameByValue<T>(int value, bool addId = false)
        where T : AbstractEnum =>
        IsNoneValue(value) ? NoneName
        : GetInstance<T>()?.GetName(value) is not { } name ? null
        : addId ? $"{name} |> {value}"
        : name;

    /// <summary>-1 if there is no element with that name.</summary>
    public static int GetElementValueByName<T>(string elementName)
        where T : AbstractEnum => GetInstance<T>()?.GetValue(elementName) ?? -1;

    /// <summary>
    /// An existing value is renamed in place and keeps its position. A new one may raise the count:
    /// id 9 with a count of 4 makes it 10. The list must exist.
    /// </summary>
    public static void SetOrAddValue<T>(int id, string value)
        where T : AbstractEnum
    {
        T list = GetInstance<T>()!;
        int index = list.elements.FindIndex(e => e.value == id);
        if (index >= 0)
        {
            list.elements[index] = new Element(id, value);
            return;
        }
        list.elements.Add(new Element(id, value));
        list.countValue = Math.Max(list.countValue, id + 1);
    }

    public static Dictionary<string, int> GetValuesMap<T>()
        where T : AbstractEnum => GetInstance<T>()!.elements.ToDictionary(e => e.name, e => e.value);

    /// <summary>
    /// Throws if two names differ only in case, since they become the same key.
    /// </summary>
    public static Dictionary<string, int> GetValuesMapLowercase<T>()
        where T : AbstractEnum =>
        GetInstance<T>()!.elements.ToDictionary(e => e.name.ToLowerInvariant(), e => e.value);

    public static List<(string label, int value)> GetDropdownValues<T>()
        where T : AbstractEnum => GetInstance<T>()!.GetDropdownValues();

    /// <summary>
    /// Creates an element with the next free value; the caller sets its name and adds it to the list.
    /// </summary>
    public Element CreateNewElement()
    {
        // With values 1, 2 and 4 and a count of 5, reuse yields 3 and leaves the count at 5;
        // without reuse the result is 5 and the count becomes 6.
        int value = countValue;
        if (reuseDeletedValues)
            for (value = 1; elements.Exists(e => e.value == value); )
                value++;
        countValue = Math.Max(countValue, value + 1);
        return new Element(value, "New Element");
    }

    /// <summary>
    /// Keeps elements whose value occurs in at least one of the sequences. The count is not
    /// lowered, so the bit width of ids stays the same.
    /// </summary>
    protected void KeepOnly(params IEnumerable<int>[] used)
    {
        HashSet<int> kept = used.SelectMany(values => values).ToHashSet();
        elements.RemoveAll(e => !kept.Contains(e.value));
    }

    internal string? GetName(int value)
    {
        foreach (Element element in elements)
            if (element.value == value)
                return element.name;
        return null;
    }

    /// <summary>
    /// Compares case-sensitively. Not found is -1 rather than 0, because 0 is the valid id for
    /// none.
    /// </summary>
    internal int GetValue(string name)
    {
        foreach (Element element in elements)
            if (element.name == name)
                return element.value;
        return -1;
    }

    internal List<(string label, int value)> GetDropdownValues()
    {
        List<(string, int)> values = [(NoneName, NONE_VALUE)];
        foreach (Element element in elements)
            values.Add(($"{element.name}   |>   id={element.value}", element.value));
        return values;
    }
}
