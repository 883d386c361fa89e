/*
 * Imitates the Java side for the game: classes, objects and lists are handles that write each
 * method call to Calls as text. A handle answers from its own members first and then from the
 * shared Answers, and returns null if neither has the name. Proxy keeps the latest callback
 * object, through which a test replies to the game.
 */
using System.Globalization;
using Engine;

namespace Game.Tests.Services;

/// <summary>A fake Android runtime that records all calls and returns prepared results.</summary>
public sealed class RecordedAndroid : IAndroidRuntime
{
    /// <summary>For example <c>Bundle.putInt(level, 3)</c>. Classes and proxies appear without their package.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>Results by the name of a method or field. A function gets the call's arguments.</summary>
    public Dictionary<string, object?> Answers { get; } = [];

    /// <summary>
    /// Holds names without their package, because FindClass shortens a name before it looks here.
    /// </summary>
    public HashSet<string> MissingClasses { get; } = [];

    /// <summary>The last proxy that was passed as an argument.</summary>
    public JavaProxy Proxy { get; private set; } = null!;

    /// <summary>Permissions that the player hasn't granted.</summary>
    public HashSet<string> Refused { get; } = [];

    public IExpansionDownloader? Expansion { get; set; }

    public bool HasPermission(string permission) => !Refused.Contains(permission);

    /// <summary>
    /// Only records the request; the permission stays refused until the test changes Refused.
    /// </summary>
    public void RequestPermission(string permission) => Calls.Add($"RequestPermission({Short(permission)})");

    public JavaObject Activity => Object("activity");

    public JavaObject? FindClass(string name) =>
        MissingClasses.Contains(Short(name)) ? null : Object(Short(name));

    public JavaObject New(string className, object?[] arguments) => Object(Short(className));

    public JavaObject Object(string name, params (string Member, object? Answer)[] own) =>
        new Handle(this, name, own.ToDictionary());

    /// <summary>
    /// The index is unboxed as an int, so "get" must be called with exactly that type.
    /// </summary>
    public JavaObject List(params object?[] items) =>
        Object("list", ("size", items.Length), ("get", (object?[] at) => items[(int)at[0]!]));

    /// <summary>
    /// Cuts after the last dot or dollar sign: "a.Outer$Inner" becomes "Inner". With neither, the
    /// search gives -1 and the whole name stays.
    /// </summary>
    private static string Short(string name) => name[(name.LastIndexOfAny(['.', '$']) + 1)..];

    private sealed class Handle(RecordedAndroid android, string name, Dictionary<string, object?> own)
        : JavaObject
    {
        /// <summary>
        /// Affects this handle only, hides a shared answer of the same name and isn't recorded.
        /// </summary>
        public override void Set(string field, object? value) => own[field] = value;

        protected override object? Read(string field) =>
            own.TryGetValue(field, out object? value) ? value : android.Answers.GetValueOrDefault(field);

        protected override object? Invoke(string method, object?[] arguments)
        {
            // A singleton is its own class handle, so its calls appear under the class name, and
            // fetching it leaves no record.
            if (method is "instance" or "getInstance")
                return this;
            // A call without a proxy keeps the earlier one, so a test can still answer it.
            android.Proxy = arguments.OfType<JavaProxy>().LastOrDefault() ?? android.Proxy;
            android.Calls.Add($"{name}.{method}({string.Join(", ", arguments.Select(Text))})");
            object? answer = Read(method);
            return answer is Func<object?[], object?> function ? function(arguments) : answer;
        }

        /// <summary>
        /// The invariant culture keeps numbers the same on every machine, and a null argument
        /// becomes an empty text.
        /// </summary>
        private static string? Text(object? argument) =>
            argument is JavaProxy proxy
                ? Short(proxy.Interface)
                : Convert.ToString(argument, CultureInfo.InvariantCulture);

        public override string ToString() => name;
    }
}
