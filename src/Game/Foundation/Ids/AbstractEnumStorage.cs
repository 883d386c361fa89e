namespace Game;

/// <summary>Id lists referenced by a scene. The lists shipped with the game are found without it.</summary>
public sealed class AbstractEnumStorage : SingletonCrossScene<AbstractEnumStorage>
{
    [Authored]
    private AbstractEnum?[] _enums = [];

    public AbstractEnum?[] GetEnumsList() => _enums;

    public Dictionary<Type, AbstractEnum> GetEnums()
    {
        Dictionary<Type, AbstractEnum> map = [];
        foreach (AbstractEnum? item in _enums)
        {
            if (!item.Exists())
                continue;
            Type type = item.GetType();
            if (map.ContainsKey(type))
                Logger.LogErrorFormat("Duplicate enum instance: {0}!", type.FullName);
            map[type] = item;
        }
        return map;
    }
}
