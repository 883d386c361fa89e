namespace Ostrel.Android;

/// <summary>
/// Callbacks for the Java library. Each receives one result or error, and forwards it immediately on the Java thread.
/// </summary>
internal static class Callbacks
{
    public static JavaProxy Login(Action<OstrelAuthenticationCredential?, OstrelError?> handler) =>
        Result("authentication.OstrelLoginCallback", JavaRecords.Credential, handler);

    public static JavaProxy User(Action<OstrelAuthenticationUser?, OstrelError?> handler) =>
        Result("authentication.OstrelAuthentication$UserCallback", JavaRecords.User, handler);

    /// <summary>Callback whose result is a Java object.</summary>
    public static JavaProxy Result<T>(
        string name,
        Func<JavaObject?, T> convert,
        Action<T?, OstrelError?> handler
    ) => new ResultProxy<JavaObject?, T>(name, convert, handler);

    /// <summary>Callback whose result is a Java list; after an error the list is empty.</summary>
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

    /// <summary>Callback whose result is a string, number or boolean.</summary>
    public static JavaProxy Value<T>(string name, Action<T?, OstrelError?> handler) =>
        new ResultProxy<T, T>(name, value => value, handler);

    /// <summary>Callback without a result.</summary>
    public static JavaProxy Done(string name, Action<OstrelError?> handler) => new DoneProxy(name, handler);

    /// <summary>Wraps a handler so that it is called on the main thread.</summary>
    public static Action<T, OstrelError?> OnMainThread<T>(Action<T, OstrelError?> handler) =>
        (result, error) => OstrelDoOnMainThread.Execute(() => handler(result, error));

    /// <summary>The library determines the user and image size. The handler is called on the main thread.</summary>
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

        public void onSuccess(object? _) => handler(null);

        public void onError(JavaObject? error) => handler(OstrelHelper.ToError(error));
    }
}
