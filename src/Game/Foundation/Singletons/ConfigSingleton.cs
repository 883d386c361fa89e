namespace Utils;

/// <summary>A settings asset with a single instance, found through the storage of the first scene.</summary>
public abstract class ConfigSingleton<T> : Asset
    where T : Asset
{
    private static T? _instance;

    public static T Instance =>
        _instance.Exists() ? _instance : (_instance = ConfigSingletonsStorage.Find<T>())!;
}
