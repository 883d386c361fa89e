namespace Engine;

/// <summary>
/// The handle of a Java object, or of a class, whose methods and fields are the static ones. What Java throws
/// reaches the caller.
/// </summary>
public abstract class JavaObject
{
    public void Call(string method, params object?[] arguments) => Invoke(method, arguments);

    /// <summary>Java's null is none, 0 or false.</summary>
    public T? Call<T>(string method, params object?[] arguments) => As<T>(Invoke(method, arguments));

    /// <summary>For methods that always have an object to give.</summary>
    public JavaObject CallForObject(string method, params object?[] arguments) =>
        Call<JavaObject>(method, arguments)
        ?? throw new InvalidOperationException($"The Java method {method} gave nothing");

    public T? Get<T>(string field) => As<T>(Read(field));

    public abstract void Set(string field, object? value);

    protected abstract object? Invoke(string method, object?[] arguments);

    protected abstract object? Read(string field);

    private static T? As<T>(object? value) => value == null ? default : (T)value;
}
