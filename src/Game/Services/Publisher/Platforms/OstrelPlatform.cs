/*
 * Picks one platform object for the running game and keeps the modules built from it. A caller
 * passes Once a function that calls one of the New methods on the platform; the result is stored
 * and returned to later callers. The New methods here give the fakes and plain base modules, and
 * platform classes override those they support. An engine reset drops both the platform and the
 * modules.
 */
using Game;
using Ostrel.Fake;

namespace Ostrel;

/// <summary>
/// Creates the publisher's modules for the current platform. Modules that a platform does not support are fakes.
/// </summary>
internal class OstrelPlatform
{
    /// <summary>
    /// Guards _current and Built. The same thread may enter it again, which Once relies on when it
    /// reads Current while holding it.
    /// </summary>
    private static readonly Lock Lock = new();
    private static readonly Dictionary<(Type, string), object> Built = [];
    private static OstrelPlatform? _current;

    /// <summary>
    /// Runs once, before the class is first used, so the reset handler is added a single time.
    /// </summary>
    static OstrelPlatform() => Engine.App.Resetting += Clear;

    public static OstrelPlatform Current
    {
        get
        {
            lock (Lock)
                return _current ??= Choose();
        }
    }

    /// <summary>
    /// The first match wins: a native library outranks the publisherFakes setting, which is read
    /// only when neither library is there.
    /// </summary>
    private static OstrelPlatform Choose() =>
        Java.IsThere ? new Android.AndroidPlatform()
        : iOS.OstrelNative.IsThere ? new iOS.IosPlatform()
        : ServicesConfig.Instance.publisherFakes ? new OstrelPlatform()
        : new Desktop.DesktopPlatform();

    /// <summary>Creates the single instance of a module on first use. Thread-safe.</summary>
    /// <param name="name">Distinguishes two modules of the same type.</param>
    public static T Once<T>(Func<OstrelPlatform, T> build, string name = "")
        where T : class
    {
        lock (Lock)
        {
            // The key uses the type parameter T, not the class of the built object. Two calls with
            // the same T and name share one object, while a different name builds a second. If
            // build throws, nothing is stored and the next call tries again.
            if (!Built.TryGetValue((typeof(T), name), out object? module))
                Built[(typeof(T), name)] = module = build(Current);
            return (T)module;
        }
    }

    private static void Clear()
    {
        lock (Lock)
        {
            // Code that still holds an old module keeps using it; only later calls to Once get a
            // new one.
            _current = null;
            Built.Clear();
        }
    }

    public virtual OstrelService NewService() => new OstrelServiceEditor();

    public virtual OstrelMetrics NewMetrics() => new OstrelMetricsEditor();

    public virtual OstrelDevice NewDevice() => new OstrelDeviceEditor();

    public virtual OstrelUsers NewUsers() => new OstrelUsersEditor();

    public virtual OstrelGDPR NewGDPR() => new OstrelGDPRFake();

    public virtual OstrelAdvertising NewAdvertising(bool onlyVideo) => new OstrelAdvertisingFake();

    public virtual OstrelTallyline NewTallyline() => new OstrelTallylineEditor();

    public virtual OstrelLog NewLog() => new OstrelLogEditor();

    public virtual OstrelFirebase NewFirebase() => new();

    public virtual OstrelAppsFlyer NewAppsFlyer() => new();

    public virtual OstrelGameCenter NewGameCenter() => new();

    public virtual OstrelNotificationCenter NewNotificationCenter() =>
        new Desktop.OstrelNotificationCenterDesktop();

    public virtual OstrelNotificationManager NewNotificationManager() =>
        new OstrelNotificationManagerEditor();

    public virtual OstrelAuthenticationBaseClass NewLogin(OstrelAuthenticationNetwork network) =>
        new OstrelAuthenticationBaseClassEditor(network);

    public virtual OstrelAuthenticationSocialProtocolBase NewSocial(OstrelAuthenticationNetwork network) =>
        new OstrelAuthenticationSocialBaseEditor();

    public virtual OstrelAuthenticationGamesProtocolBase NewGames(OstrelAuthenticationNetwork network) =>
        new OstrelAuthenticationGamesBaseEditor();

    public virtual OstrelAuthenticationFacebookHelper NewFacebookHelper() => new();

    public virtual OstrelAuthenticationKindlenetHelper NewKindlenetHelper() => new();
}
