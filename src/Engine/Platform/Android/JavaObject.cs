namespace Engine;

/// <summary>
/// A handle of a Java object, or of a class, whose members are the static ones. Java exceptions are thrown to the
/// caller.
/// </summary>
public abstract class JavaObject
{
    public void Call(string method, params object?[] arguments) => Invoke(method, arguments);

    /// <summary>A Java null becomes null, 0 or false.</summary>
    public T? Call<T>(string method, params object?[] arguments) => As<T>(Invoke(method, arguments));

    /// <summary>For methods that never return null.</summary>
    public JavaObject CallForObject(string method, params object?[] arguments) =>
        Call<JavaObject>(method, arguments)
        ?? throw new InvalidOperationException($"The Java method {method} returned null");

    public T? Get<T>(string field) => As<T>(Read(field));

    public abstract void Set(string field, object? value);

    protected abstract object? Invoke(string method, object?[] arguments);

    protected abstract object? Read(string field);

    private static T? As<T>(object? value) => value == null ? default : (T)value;
}
