namespace Ostrel.Android;

/// <summary>
/// The library's callbacks. Each hears one answer, a result or an error, and passes it on at once, on Java's
/// thread.
/// </summary>
internal static class Callbacks
{
    public static JavaProxy Login(Action<OstrelAuthenticationCredential?, OstrelError?> handler) =>
        Result("authentication.OstrelLoginCallback", JavaRecords.Credential, handler);

    public static JavaProxy User(Action<OstrelAuthenticationUser?, OstrelError?> handler) =>
        Result("authentication.OstrelAuthentication$UserCallback", JavaRecords.User, handler);

    /// <summary>One whose result is a Java object.</summary>
    public static JavaProxy Result<T>(
        string name,
        Func<JavaObject?, T> convert,
        Action<T?, OstrelError?> handler
    ) => new ResultProxy<JavaObject?, T>(name, convert, handler);

    /// <summary>One whose result is a Java list; an error comes with an empty one.</summary>
    public static JavaProxy List<T>(
        string name,
        Func<JavaObject, T> convert,
        Action<List<T>, OstrelError?> handler
    ) =>
        Result(
            name,
            list => OstrelHelper.ReadList(list, convert),
            (list, error) => handler(list ?? [], error)
        );

    /// <summary>One whose result is a text, a number or a truth value.</summary>
    public static JavaProxy Value<T>(string name, Action<T?, OstrelError?> handler) =>
        new ResultProxy<T, T>(name, value => value, handler);

    /// <summary>One without a result that anybody needs.</summary>
    public static JavaProxy Done(string name, Action<OstrelError?> handler) => new DoneProxy(name, handler);

    /// <summary>The same handler, called on the main thread.</summary>
    public static Action<T, OstrelError?> OnMainThread<T>(Action<T, OstrelError?> handler) =>
        (result, error) => OstrelDoOnMainThread.Execute(() => handler(result, error));

    /// <summary>The library chooses whose picture it saves, and in which size. It arrives on the main thread.</summary>
    public static void AskForAvatar(JavaObject network, Action<Texture?, OstrelError?> handler)
    {
        OstrelHelper
            .New("utils.BitmapStorage")
            .Call(
                "saveAvatarToFile",
                network,
                Value<string>("utils.BitmapStorage$BitmapStorageCallback", OnSaved)
            );

        void OnSaved(string? path, OstrelError? error)
        {
            bool isRead = AvatarFile.TryTake(path, out Texture? picture);
            OnMainThread(handler)(picture, isRead ? error : new());
        }
    }

    private sealed class ResultProxy<TJava, T>(
        string name,
        Func<TJava, T> convert,
        Action<T?, OstrelError?> handler
    ) : OstrelProxy(name)
    {
        public void onSuccess(TJava result) => handler(convert(result), null);

        public void onError(JavaObject? error) => handler(default, OstrelHelper.ToError(error));
    }

    private sealed class DoneProxy(string name, Action<OstrelError?> handler) : OstrelProxy(name)
    {
        public void onSuccess() => handler(null);

        public void onSuccess(object? result) => handler(null);

        public void onError(JavaObject? error) => handler(OstrelHelper.ToError(error));
    }
}
