using System.Reflection;

namespace Engine;

/// <summary>
/// Stands on the Java side for an object of an interface. Java's calls arrive at the public methods of the same
/// names, on Java's threads.
/// </summary>
public abstract class JavaProxy(string javaInterface)
{
    public string Interface => javaInterface;

    /// <summary>For the runtime. A call that the proxy has no method for is of no interest to it.</summary>
    public object? Invoke(string method, params object?[] arguments) =>
        Array
            .Find(GetType().GetMethods(BindingFlags.Public | BindingFlags.Instance), own =>
                own.Name == method && own.GetParameters().Length == arguments.Length
            )
            ?.Invoke(this, BindingFlags.DoNotWrapExceptions, null, arguments, null);
}
