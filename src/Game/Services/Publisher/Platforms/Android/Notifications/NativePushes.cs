using static Ostrel.Android.OstrelHelper;

namespace Ostrel.Android;

/// <summary>
/// The library's notification center, which stores scheduled notifications. It calls them pushes and uses numeric ids.
/// </summary>
internal sealed class NativePushes
{
    /// <summary>A push that was shown or tapped.</summary>
    public readonly record struct Arrival(
        int Id,
        string? Title,
        string? Message,
        string? Payload,
        bool IsLocal,
        bool IsClick
    );

    private readonly JavaObject _center = Class("OstrelNotificationCenterImpl").CallForObject("getInstance");

    public bool AreAllowed => _center.Call<bool>("areNotificationsEnabled", getCurrentActivity());

    public bool IsEnabled(OstrelNotificationsType type) =>
        _center.Call<bool>("isNotificationsEnabled", (int)type);

    public void SetEnabled(OstrelNotificationsType type, bool isEnabled) =>
        _center.Call(isEnabled ? "enableNotifications" : "disableNotifications", (int)type);

    /// <param name="arrived">Called on a Java thread.</param>
    public void Hear(Action<Arrival> arrived)
    {
        OstrelNotificationDelegateProxy proxy = new(arrived);
        _center.Call("setLocalDelegate", proxy);
        _center.Call("setRemoteDelegate", proxy);
    }

    /// <summary>Creates a push without scheduling it.</summary>
    public static JavaObject NewPush(
        int id,
        long unixTime,
        string? title,
        string? message,
        string? sound,
        OstrelNotificationExtraOptionsAndroid options
    )
    {
        JavaObject push = Class("OstrelPushNotification").CallForObject("create", message, id, unixTime);
        Set("setTitle", title);
        if (options.GroupId != 0)
            push.Call("setGroupId", options.GroupId);
        Set("setGroupMessage", options.GroupMessage);
        Set("setGroupTitle", options.GroupTitle);
        Set("setChannelId", options.ChannelId);
        Set("setChannelName", options.ChannelName);
        Set("setChannelGroupId", options.ChannelGroupId);
        Set("setChannelGroupName", options.ChannelGroupName);
        Set("setIcon", options.Icon);
        Set("setLargeIcon", options.LargeIcon);
        Set("setSound", sound);
        return push;

        void Set(string setter, string? text)
        {
            if (!string.IsNullOrEmpty(text))
                push.Call(setter, text);
        }
    }

    public void Add(JavaObject push, string? payload, OstrelNotificationExtraOptionsAndroid options)
    {
        if (!string.IsNullOrEmpty(payload))
            push.Call("setDeveloperPayload", jsonStringToOstrelMap(payload));
        if (!string.IsNullOrEmpty(options.CustomView))
            SetCustomView(push, options);
        _center.Call("addLocalPush", push);
    }

    private static void SetCustomView(JavaObject push, OstrelNotificationExtraOptionsAndroid options)
    {
        JavaObject activity = getCurrentActivity();
        push.Call("setCustomViewByName", options.CustomView, activity);
        foreach ((string view, string text) in options.GetCustomViewText())
            push.Call("setCustomViewText", view, text, activity);
        foreach ((string view, string resource) in options.GetCustomViewTextStrings())
            push.Call("setCustomViewTextString", view, resource, activity);
        foreach ((string view, string drawable) in options.GetCustomViewImages())
            push.Call("setCustomViewImage", view, drawable, activity);
        if (options.GetCustomViewGroupCounter() is { Length: > 0 } counter)
            push.Call("setCustomGroupCounterName", counter, activity);
    }

    public JavaObject? Find(int id) => _center.Call<JavaObject>("getLocalPush", id);

    public List<T> All<T>(Func<JavaObject, T> convert) =>
        ReadList(_center.Call<JavaObject>("getAllLocalPushes"), convert);

    public void Remove(int id) => _center.Call("removeLocalPush", id);

    public static void ReadGroupAndIcons(JavaObject push, OstrelNotificationExtraOptionsAndroid options)
    {
        options.GroupId = push.Call<int>("getGroupId");
        options.GroupMessage = push.Call<string>("getGroupMessage");
        options.GroupTitle = push.Call<string>("getGroupTitle");
        options.Icon = push.Call<string>("getIcon");
        options.LargeIcon = push.Call<string>("getLargeIcon");
    }

    public static string? ReadPayload(JavaObject push) =>
        JsonOf(push.Call<JavaObject>("getDeveloperPayload"));

    public void Create(OstrelNotificationChannel channel)
    {
        JavaObject native = New("OstrelPushNotification$OstrelPushNotificationChannel");
        native.Set("Id", channel.Id);
        native.Set("Group", channel.Group);
        native.Set("Name", channel.Name);
        if (!string.IsNullOrEmpty(channel.Sound))
            native.Set("Sound", channel.Sound);
        native.Set("Description", channel.Description);
        native.Set("ShowLights", channel.ShowLights);
        native.Set("ShouldVibrate", channel.ShouldVibrate);
        native.Set("Importance", (int)channel.Importance);
        _center.Call("createNotificationChannel", getCurrentActivity(), native);
    }

    public void Create(OstrelNotificationChannelGroup group)
    {
        JavaObject native = New("OstrelPushNotification$OstrelPushNotificationChannelsGroup");
        native.Set("Id", group.Id);
        native.Set("Name", group.Name);
        _center.Call("createNotificationChannelGroup", getCurrentActivity(), native);
    }

    public List<OstrelNotificationChannel> Channels() =>
        ReadList(
            _center.Call<JavaObject>("getNotificationChannels", getCurrentActivity()),
            native => new OstrelNotificationChannel
            {
                Id = native.Get<string>("Id"),
                Group = native.Get<string>("Group"),
                Name = native.Get<string>("Name"),
                Sound = native.Get<string>("Sound"),
                Description = native.Get<string>("Description"),
                ShowLights = native.Get<bool>("ShowLights"),
                ShouldVibrate = native.Get<bool>("ShouldVibrate"),
                Importance = (OstrelNotificationChannel.ChannelImportance)native.Get<int>("Importance"),
            }
        );

    public List<OstrelNotificationChannelGroup> ChannelGroups() =>
        ReadList(
            _center.Call<JavaObject>("getNotificationChannelGroups", getCurrentActivity()),
            native => new OstrelNotificationChannelGroup
            {
                Id = native.Get<string>("Id"),
                Name = native.Get<string>("Name"),
            }
        );

    public void DeleteChannel(string id) =>
        _center.Call("deleteNotificationChannel", getCurrentActivity(), id);

    public void DeleteChannelGroup(string id) =>
        _center.Call("deleteNotificationChannelGroup", getCurrentActivity(), id);

    private sealed class OstrelNotificationDelegateProxy(Action<Arrival> arrived)
        : OstrelProxy("OstrelPushNotificationHandler$OstrelPushNotificationExDelegate")
    {
        public void receivedNotification(
            int idNotify,
            string? title,
            string? msg,
            JavaObject? payload,
            bool isLocal
        ) => arrived(new(idNotify, title, msg, JsonOf(payload), isLocal, IsClick: false));

        public void clickOnNotification(
            int idNotify,
            string? title,
            string? msg,
            JavaObject? payload,
            bool isLocal
        ) => arrived(new(idNotify, title, msg, JsonOf(payload), isLocal, IsClick: true));
    }
}
