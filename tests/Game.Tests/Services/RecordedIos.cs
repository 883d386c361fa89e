using System.Globalization;
using System.Reflection;
using Ostrel.iOS;

namespace Game.Tests.Services;

/// <summary>A fake iOS library that records all calls and lets the test complete the last request.</summary>
public class RecordedIos : DispatchProxy
{
    private Delegate? _callback;

    /// <summary>Arguments exclude tokens, native objects and callbacks.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>The first object handle of each call that has one.</summary>
    public List<nint> Tokens { get; } = [];

    /// <summary>Return values by method name.</summary>
    public Dictionary<string, object?> Results { get; } = [];

    public static RecordedIos Install()
    {
        IOstrelNative library = Create<IOstrelNative, RecordedIos>();
        OstrelNative.Library = library;
        return (RecordedIos)(object)library;
    }

    public void Answer(params object?[] values) =>
        _callback!.DynamicInvoke(
            _callback.Method.GetParameters().Length > values.Length ? [Tokens[^1], .. values] : values
        );

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        string name = method!.Name;
        _callback = arguments!.OfType<Delegate>().LastOrDefault() ?? _callback;
        Tokens.AddRange(arguments!.OfType<nint>().Take(1));
        Calls.Add(
            $"{name}({string.Join(", ", arguments!.Where(it => it is not (nint or Delegate)).Select(it => Convert.ToString(it, CultureInfo.InvariantCulture)))})"
        );
        Type type = method.ReturnType;
        return Results.TryGetValue(name, out object? result) ? result
            : type == typeof(string) ? ""
            : type == typeof(void) ? null
            : Activator.CreateInstance(type);
    }
}
