using System.Collections.Concurrent;

namespace Ostrel.iOS;

/// <summary>Access to the native library, and the tokens that identify handlers of pending requests.</summary>
public static class OstrelNative
{
    private sealed class Absent : IOstrelNative;

    private static readonly IOstrelNative Missing = new Absent();
    private static readonly ConcurrentDictionary<nint, object> ByToken = [];
    private static int _lastToken;

    /// <summary>Set by the iOS application before the game starts.</summary>
    public static IOstrelNative? Library { get; set; }

    public static bool IsThere => Library != null;

    internal static IOstrelNative Native => Library ?? Missing;

    /// <summary>Stores a handler until its result arrives, or a module permanently.</summary>
    internal static nint Token(object target)
    {
        nint token = Interlocked.Increment(ref _lastToken);
        ByToken[token] = target;
        return token;
    }

    /// <summary>Returns the module with this token.</summary>
    internal static T? Module<T>(nint token)
        where T : class => ByToken.GetValueOrDefault(token) as T;

    /// <summary>Calls the token's handler once, on the main thread. Results for unknown tokens are ignored.</summary>
    internal static void Complete<THandler>(nint token, Action<THandler> call)
        where THandler : Delegate
    {
        if (ByToken.GetValueOrDefault(token) is THandler handler && ByToken.TryRemove(token, out _))
            OstrelDoOnMainThread.Execute(() => call(handler));
    }

    internal static void Answer<T>(nint token, T result) =>
        Complete<Action<T>>(token, handler => handler(result));

    internal static void FlagReciever(nint token, bool flag) => Answer(token, flag);
}
