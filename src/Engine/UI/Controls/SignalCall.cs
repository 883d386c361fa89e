using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>
/// An event handler named in a layout (<c>clicked="#Object.Method"</c>). The first component of the object with a
/// method of that name is called. If the method has a parameter, it gets the argument in the layout, else that of the
/// signal.
/// </summary>
public sealed class SignalCall
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private EngineObject? _boundTarget;
    private string? _boundMethod;
    private Component? _component;
    private MethodInfo? _method;

    public EngineObject? Target { get; set; }
    public string Method { get; set; } = "";
    public string? Argument { get; set; }

    internal void Raise(object? what)
    {
        if (!Target.Exists())
            return;
        if (_boundTarget != Target || _boundMethod != Method)
            Bind();
        if (_method == null || !_component.Exists())
            return;
        try
        {
            ParameterInfo[] parameters = _method.GetParameters();
            if (parameters.Length == 0)
                _method.Invoke(_component, null);
            else
                _method.Invoke(_component, [Argument == null ? what : Read(parameters[0].ParameterType)]);
        }
        catch (TargetInvocationException e)
        {
            Log.Exception(e.InnerException ?? e, _component);
        }
        catch (Exception e) when (e is ArgumentException or FormatException or OverflowException)
        {
            Log.Exception(e, _component);
        }
    }

    private object? Read(Type type) =>
        type.IsEnum
            ? Enum.Parse(type, Argument!)
            : Convert.ChangeType(Argument, type, CultureInfo.InvariantCulture);

    /// <summary>The method that is called, or null if the target has none with this name.</summary>
    internal MethodInfo? FindMethod()
    {
        Bind();
        return _method;
    }

    private void Bind()
    {
        (_boundTarget, _boundMethod, _component, _method) = (Target, Method, null, null);
        if (Target is SceneObject place)
        {
            foreach (Component component in place.Components)
            {
                if (Find(component) is not { } method)
                    continue;
                (_component, _method) = (component, method);
                return;
            }
        }
        else if (Target is Component component)
        {
            (_component, _method) = (component, Find(component));
        }
        if (_method == null)
            Log.Error($"'{Target}' has no method '{Method}' to call", Target);
    }

    private MethodInfo? Find(Component component) =>
        Methods(component.GetType())
            .FirstOrDefault(method => method.Name == Method && method.GetParameters().Length <= 1);

    /// <summary>All methods of a component type, those of derived types first.</summary>
    internal static IEnumerable<MethodInfo> Methods(Type component)
    {
        for (Type? type = component; type != null && type != typeof(Component); type = type.BaseType)
        {
            foreach (MethodInfo method in type.GetMethods(Any | BindingFlags.DeclaredOnly))
                yield return method;
        }
    }
}
