using System.Reflection;

namespace Engine;

/// <summary>
/// Implements a Java interface in C#. Java's calls are passed to the public methods of the same names, on Java's
/// threads.
/// </summary>
public abstract class JavaProxy(string javaInterface)
{
    public string Interface => javaInterface;

    /// <summary>Called by the runtime. Calls of methods that the proxy doesn't have are ignored.</summary>
    public object? Invoke(string method, params object?[] arguments) =>
        Array
            .Find(GetType().GetMethods(BindingFlags.Public | BindingFlags.Instance), own =>
                own.Name == method && own.GetParameters().Length == arguments.Length
            )
            ?.Invoke(this, BindingFlags.DoNotWrapExceptions, null, arguments, null);
}
