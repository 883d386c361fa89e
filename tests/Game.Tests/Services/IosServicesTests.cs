/*
 * Tests the managed side of the iOS bridge against a small hand-written library. The library keeps
 * the last text it was given in Sent and the way to reply in Answer, so a test makes a request,
 * checks Sent, calls Answer and then runs some frames to let the reply reach its handler. The
 * library is static state: the constructor installs it and Dispose removes it.
 */
using Ostrel;
using Ostrel.iOS;
using Ostrel.JSON;
using Center = Ostrel.OstrelNotificationCenter;

namespace Game.Tests.Services;

public sealed class IosServicesTests : GameTest
{
    /// <summary>Records the last call and its callback.</summary>
    private sealed class Library : IOstrelNative
    {
        public string? Sent;
        /// <summary>
        /// Each request that takes a reply replaces this, so a test must answer before it asks the
        /// next question. The closure keeps the token of its request, and calling it twice repeats
        /// the same token.
        /// </summary>
        public Action<string?, string?> Answer = null!;

        public nint Facebook_SharedInstance_Native() => 1;

        public void ostrelWriteLogNative(string msg) => Sent = msg;

        /// <summary>
        /// A logout passes only the user, so the second argument of Answer is ignored.
        /// </summary>
        public void delegateNativeSetter(nint token, nint native, TextCallback callback) =>
            Answer = (user, _) => callback(token, user);

        public void loginWithScopesNative(
            nint token,
            nint native,
            string requestedScopes,
            AnswerCallback callback
        ) => (Sent, Answer) = (requestedScopes, (result, error) => callback(token, result, error));

        public void getUsersWithIdsNative(
            nint token,
            nint native,
            string usersIds,
            AnswerCallback callback
        ) => Answer = (result, error) => callback(token, result, error);

        /// <summary>
        /// Only the click callback is kept, so Answer plays a tapped notification here, never a
        /// received one.
        /// </summary>
        public void delegateNativeSetter(nint unused, nint native, TextEvent received, TextEvent clicked) =>
            Answer = (json, _) => clicked(json);

        public void addNotificationNative(nint unused, nint native, string notification) =>
            Sent = notification;

        /// <summary>
        /// Replies inside the call with the last text sent, whatever identifier is asked for.
        /// </summary>
        public void findPendingNotificationWithIdentifierNative(
            nint token,
            nint native,
            string identifier,
            TextCallback callback
        ) => callback(token, Sent);

        public void ostrelTallylineEventNative(string name, string? param) => Sent = param;

        public void ostrelNotificationsAddNotificationNative(string notification) => Sent = notification;

        /// <summary>
        /// The leading null makes the reader cope with an entry that isn't a notification.
        /// </summary>
        public string ostrelNotificationsGetAllNotificationsNative() => $"[null,{Sent}]";
    }

    private readonly Library _library = new();

    public IosServicesTests() => OstrelNative.Library = _library;

    public override void Dispose()
    {
        OstrelNative.Library = null;
        base.Dispose();
    }

    [Fact]
    public void An_answer_finds_its_handler_once_and_on_the_main_thread()
    {
        Heard heard = new();
        OstrelAuthenticationFacebook facebook = OstrelAuthenticationFacebook.getInstance();
        // Scope 99 has no name, so it is left out and only "email" is sent.
        facebook.loginWithScopes(
            [OstrelAuthenticationScope.FacebookEmail, (OstrelAuthenticationScope)99],
            (credential, error) => heard.Add($"{credential?.UserIdentifier}{error}")
        );
        Assert.Equal("[\"email\"]", _library.Sent);
        _library.Answer("{\"userIdentifier\":\"mira\"}", "");
        // The first answer used up the handler, so this second one with the same token must be
        // dropped: "again" is missing from the expected list.
        _library.Answer("{\"userIdentifier\":\"again\"}", "");
        facebook.getUsersWithIds(["a"], (users, error) => heard.Add($"{users?.Count} users, {error?.Code}"));
        // Neither null nor 5 describes a user, so the handler gets an empty list rather than null,
        // together with error code 3.
        _library.Answer("[null, 5]", "{\"code\":3}");
        facebook.Delegate = heard;
        _library.Answer(null, null);
        // All answers have come by now, yet no handler may run before the main loop does.
        Assert.Empty(heard);
        Run(0.03f);
        Assert.Equal(["mira", "0 users, 3", "logout Facebook"], heard);
    }

    [Fact]
    public void Notifications_cross_the_bridge_and_come_back_the_same()
    {
        foreach (
            OstrelNotificationTrigger trigger in new[]
            {
                OstrelNotificationTrigger.TriggerWithTimeInterval(3600, true),
                OstrelNotificationTrigger.TriggerWithDateComponents(new() { hour = 9 }, false),
                OstrelNotificationTrigger.TriggerWithLocation(new(1, 2.5f, 30), true, false, true),
            }
        )
        {
            OstrelNotification planned = OstrelNotification.Create("Reward", "Ready", 101, trigger);
            planned.IosExtraOptions.Attachments = ["chest.png"];
            // The bridge writes the notification to Sent, and the search below reads it back from
            // there without changing it. Serializing the found object must therefore give the very
            // same text.
            Center.getInstance().addNotification(planned);
            OstrelNotification? found = null;
            Center.getInstance().findPendingNotificationWithIdentifier("101", it => found = it);
            Run(0.03f);
            Assert.Equal(trigger.TriggerType, found!.Trigger!.TriggerType);
            Assert.Equal(_library.Sent, Json.Serialize(found.dictionaryDescription()));
            Assert.Null(found.IosExtraOptions.DeliveryDate);
        }
        // Sent still holds the last trigger of the loop, the location. Its only false flag must
        // end up as NO for leaving the region, and 2.5 must keep its decimal point.
        Assert.EndsWith(
            "\"trigger\" : {\"triggerType\" : \"LocationTrigger\",\"triggerLocation\" : {\"X\" : 1,\"Y\" : 2.5,\"radius\" : 30},"
                + "\"triggerNotifyOnEntry\" : \"YES\",\"triggerNotifyOnExit\" : \"NO\",\"triggerRepeatable\" : \"YES\"}}",
            _library.Sent
        );
    }

    [Fact]
    public void A_notification_that_cannot_be_read_is_skipped()
    {
        Heard heard = new();
        // Setting the delegate is what registers the click callback that Answer uses below.
        Center.getInstance().Delegate = heard;
        _library.Answer("no json", null);
        // The date and the interval are far out of range, but the notification can still be read
        // and its click must arrive.
        _library.Answer(
            "{\"identifier\":\"7\",\"deliveryDate\":1e300,\"trigger\":{\"triggerType\":\"TimeIntervalTrigger\",\"triggerTimeInterval\":\"9000000000000000000\"}}",
            null
        );
        Run(0.03f);
        Assert.Equal(["click 7"], heard);
        // Log messages also go to Sent, which is how the skipped text shows up here.
        Assert.EndsWith("Failed to deserialize notification, skipping.", _library.Sent);
    }

    [Fact]
    public void The_older_manager_reads_what_it_wrote()
    {
        OstrelNotificationManager manager = OstrelNotificationManager.getInstance();
        manager.addLocalNotification(
            OstrelNotificationManager.OstrelLocalNotification.create(7, "Ready", 5000)
        );
        // The library returns a null entry as well, so Single also proves that it was skipped.
        OstrelNotificationManager.OstrelLocalNotification read = Assert.Single(
            manager.getLocalNotifications()
        );
        Assert.Equal((7, 5000L, "Ready"), (read.Id, read.UnixTime, read.Text));
    }

    [Fact]
    public void Parameters_of_an_event_cannot_break_out_of_their_texts()
    {
        // Unescaped, the quotes in this value would end the text and add a second key, "admin".
        // Escaped, they leave one key whose value contains them.
        OstrelTallyline.getInstance().trackEvent("rename", new() { ["name"] = "\",\"admin\":\"1" });
        Assert.Equal("{\"name\":\"\\\",\\\"admin\\\":\\\"1\"}", _library.Sent);
    }
}
