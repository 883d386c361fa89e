/*
 * Builds an Android Bundle from C# values. Each put method calls the Java method of the same name
 * through nameof, so renaming one here changes which Java method is called. PutAll chooses among
 * them by the runtime type of each value.
 */
namespace Ostrel.Android;

/// <summary>Wrapper for an Android Bundle.</summary>
internal sealed class OstrelAndroidBundle
{
    private readonly JavaObject _nativeBundle = Java.New("android.os.Bundle");

    public JavaObject getNativeObject() => _nativeBundle;

    public void putInt(string key, int value) => _nativeBundle.Call(nameof(putInt), key, value);

    public void putString(string key, string value) => _nativeBundle.Call(nameof(putString), key, value);

    public void putBoolean(string key, bool value) => _nativeBundle.Call(nameof(putBoolean), key, value);

    public void putFloat(string key, float value) => _nativeBundle.Call(nameof(putFloat), key, value);

    public void putBundle(string key, OstrelAndroidBundle value) =>
        _nativeBundle.Call(nameof(putBundle), key, value._nativeBundle);

    /// <summary>Adds booleans, 32-bit integers and strings; ignores other types.</summary>
    public OstrelAndroidBundle PutAll(Dictionary<string, object?> values)
    {
        // Floats are added as well. Null, long, double and nested values match no branch: a map
        // with 1 and 2L yields a bundle with just the 1.
        foreach ((string key, object? value) in values)
            if (value is bool truth)
                putBoolean(key, truth);
            else if (value is int whole)
                putInt(key, whole);
            else if (value is float number)
                putFloat(key, number);
            else if (value is string text)
                putString(key, text);
        return this;
    }
}
