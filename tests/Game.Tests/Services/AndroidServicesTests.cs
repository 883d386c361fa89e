using Engine;
using Ostrel;
using Ostrel.JSON;
using SkiaSharp;

namespace Game.Tests.Services;

public sealed class AndroidServicesTests : GameTest
{
    private readonly RecordedAndroid _android = new();

    public AndroidServicesTests()
    {
        Phone = _android;
        Restart();
    }

    [Fact]
    public void The_publisher_starts_with_its_bundles_and_answers_on_the_main_thread()
    {
        OstrelServiceParams service = OstrelServiceParams.initWithAppId("123", "s3cret");
        service.AndroidExtraOptions.LocalPushNotificationsEnabled = true;
        Heard heard = new();
        JavaProxy? serverData = null;
        _android.Answers["service"] = (object?[] arguments) =>
            (object?)(serverData = (JavaProxy?)arguments[1]);
        OstrelService
            .getInstance()
            .initWithParams(
                heard,
                service,
                new() { TallylineParams = OstrelTallylineParams.initWithAppId("42") }
            );

        Assert.Equal(
            [
                "Bundle.putBoolean(debug, False)",
                "Bundle.putBoolean(testDevice, False)",
                "Bundle.putBoolean(crashReports, False)",
                "Bundle.putBoolean(locations, False)",
                "Bundle.putString(pushNotifications, )",
                "Bundle.putBoolean(localPushNotifications, True)",
                "Bundle.putString(pushIcon, )",
                "Bundle.putString(pushLargeIcon, )",
                "Bundle.putString(appId, 42)",
                "Bundle.putString(debug, false)",
                "Bundle.putString(enable, true)",
                "Bundle.putBundle(Tallyline, Bundle)",
                "OstrelService.service(activity, OstrelServerDataDelegate, 123, s3cret, Bundle, Bundle)",
                "OstrelTallyline.setTallylineListener(OstrelTallylineListener)",
            ],
            _android.Calls
        );
        serverData!.Invoke("loadPromoBannersDidFinished", _android.Object("banners"));
        serverData.Invoke("loadServerDataDidFinished", _android.Object("data", ("asJsonString", "{}")));
        Assert.Empty(heard);
        Run(0.03f);
        Assert.Equal(["data {}"], heard);
    }

    [Fact]
    public void Modules_speak_the_librarys_words()
    {
        _android.Answers["getOstrelGDPR"] = _android.Object("consent");
        _android.Answers["createOstrelAdvertising"] = _android.Object("ads");
        _android.Answers["getLeaderBoards"] = _android.Object("boards");
        OstrelAuthenticationFacebook facebook = OstrelAuthenticationFacebook.getInstance();
        (Action Ask, string Call)[] cases =
        [
            (
                () => OstrelMetrics.getInstance().AddMetric(952, 1, 0, 0),
                "OstrelMetrics.addMetric(952, 1, 0, 0)"
            ),
            (
                () => OstrelGDPR.getInstance().showAgreementFromFile(7, "terms"),
                "consent.showAgreementAtActivity(activity, 7, terms, 1)"
            ),
            (() => OstrelAdvertising.getVideo().showContent(true, "x"), "ads.showContent(1, x)"),
            (
                () => OstrelTallyline.getInstance().setForcingPeriod(long.MaxValue),
                "OstrelTallyline.setForcingPeriod(2147483647)"
            ),
            (
                () =>
                    facebook.loginWithScopes([OstrelAuthenticationScope.FacebookUserAboutMe], (_, _) => { }),
                "OstrelList.add(public_profile)"
            ),
            (
                () => facebook.sendInvite(new() { Title = "T", Message = "M" }, (_, _) => { }),
                "OstrelFacebook.sendGameRequest(T, M, True, GameRequestResultCallback)"
            ),
            (
                () =>
                    OstrelAuthenticationGoogleGames
                        .getInstance()
                        .getAllPlayersScoresForLeaderboardWithId(
                            "top",
                            OstrelAuthenticationLeaderboardTimeScope.AllTime,
                            default,
                            (_, _) => { }
                        ),
                "boards.getTopScores(top, 2, 0, 2147483647, False, OstrelGetScoreListCallback)"
            ),
        ];
        foreach ((Action ask, string call) in cases)
        {
            ask();
            Run(0.03f);
            Assert.Contains(call, _android.Calls);
        }
        _android.Calls.Clear();
        OstrelFirebase.getInstance().trackEvent("won", new() { ["level"] = 3, ["ticks"] = 5L });
        Assert.Equal(
            ["Bundle.putInt(level, 3)", "OstrelFirebaseAnalytics.sendEvent(won, Bundle)"],
            _android.Calls
        );
    }

    [Fact]
    public void A_login_brings_a_credential_or_an_error()
    {
        List<string> heard = [];
        OstrelAuthenticationGoogleGames games = OstrelAuthenticationGoogleGames.getInstance();
        games.loginWithCompletionHandler(
            (credential, error) =>
                heard.Add(
                    $"{credential?.UserIdentifier} {credential?.User?.NickName} {credential?.AccessToken?.AuthorizedScopes?[0]}{error?.Code}"
                )
        );
        _android.Proxy.Invoke(
            "onSuccess",
            _android.Object(
                "credential",
                ("getUserId", "g7"),
                ("getUser", _android.Object("user", ("nick", "Mira"))),
                ("getAuthInfo", _android.Object("token", ("getGrantedScopes", _android.List("email"))))
            )
        );
        games.login(error => heard.Add($"{error?.Code} {error?.Description}"));
        _android.Proxy.Invoke(
            "onError",
            _android.Object("error", ("getErrorCode", 4), ("getErrorText", "cancelled"))
        );
        Assert.Empty(heard);
        Run(0.03f);
        Assert.Equal(["g7 Mira FacebookEmail", "4 cancelled"], heard);
    }

    [Fact]
    public void What_the_phone_lacks_is_refused_at_once()
    {
        _android.MissingClasses.Add("OstrelKLN");
        List<int?> codes = [];
        OstrelAuthenticationSignInWithApple.getInstance().login(Note);
        OstrelAuthenticationAppleGameCenter.getInstance().getFriendsIds((_, error) => Note(error));
        OstrelAuthenticationKindlenet.getInstance().joinGroup("fans", Note);
        OstrelAuthenticationGoogleGames.getInstance().setSteps(1, "first blood", Note);
        OstrelAuthenticationFacebook.getInstance().showPostOnWallDialog(new(), Note);
        Assert.Equal([1000, 1000, 1000, 1000, 1000], codes);

        void Note(OstrelError? error) => codes.Add(error?.Code);
    }

    [Fact]
    [Trait("Needs", "Linux")]
    public void An_avatar_is_taken_only_from_a_temporary_file()
    {
        ExpectError("is not in a temporary folder");
        string picture = Path.Combine(Data, "picture"),
            text = Path.Combine(Data, "text"),
            link = Path.Combine(Data, "link");
        using SKBitmap bitmap = new(3, 3);
        File.WriteAllBytes(picture, bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        File.WriteAllText(text, "no picture");
        Directory.CreateSymbolicLink(link, Data);

        Assert.Equal((200, true), Avatar(Path.Combine(link, "picture")));
        Assert.Equal((200, true), Avatar(Path.Combine(Path.GetTempPath(), "..", "elsewhere")));
        Assert.Equal((3, false), Avatar(picture));
        Assert.Equal((null, false), Avatar(text));
        Assert.False(File.Exists(picture) || File.Exists(text));

        (int? Width, bool HasError) Avatar(string path)
        {
            (int?, bool) result = (-1, false);
            OstrelAuthenticationFacebook
                .getInstance()
                .getAvatarForPlayerWithId("mira", default, (image, error) =>
                    result = (image?.Width, error != null)
                );
            _android.Proxy.Invoke("onSuccess", path);
            Run(0.03f);
            return result;
        }
    }

    [Fact]
    public void A_planned_notification_is_read_back_with_its_trigger_and_the_games_own_payload()
    {
        JavaObject push = _android.Object("push", ("getId", 101), ("getUnixTimeStamp", 5000L));
        _android.Answers["create"] = _android.Answers["getLocalPush"] = push;
        _android.Answers["mapWithString"] = (object?[] json) =>
            _android.Answers["getDeveloperPayload"] = _android.Object("map", ("asJsonString", json[0]));
        OstrelNotificationCenter center = OstrelNotificationCenter.getInstance();
        OstrelNotification notification = OstrelNotification.Create("Reward", "Ready", 101, 3600L);
        notification.DeveloperPayload = new() { ["chest"] = 1 };
        center.addNotification(notification);
        center.addNotification(notification);
        Assert.Single(notification.DeveloperPayload);
        Assert.Contains(
            "OstrelJson.mapWithString({\"chest\" : 1,\"kOstrelTimeIntervalTrigger\" : 3600})",
            _android.Calls
        );

        OstrelNotification? found = null;
        center.findPendingNotificationWithIdentifier("101", it => found = it);
        Assert.Equal(
            (3600L, DateTime.UnixEpoch.AddSeconds(5000), "{\"chest\" : 1}"),
            (found!.Trigger!.TimeInterval, found.Trigger.FireDate, Json.Serialize(found.DeveloperPayload))
        );

        _android.Calls.Clear();
        center.removePendingNotificationsWithIdentifiers(["daily", "7"]);
        Assert.Equal(["OstrelNotificationCenterImpl.removeLocalPush(7)"], _android.Calls);
    }

    [Fact]
    public void A_tapped_notification_reaches_the_delegates_of_its_kind()
    {
        Heard heard = new();
        OstrelNotificationCenter center = OstrelNotificationCenter.getInstance();
        (center.Delegate, center.LocalDelegate, center.RemoteDelegate) = (heard, heard, heard);
        Assert.Equal(2, _android.Calls.Count);
        _android.Proxy.Invoke("clickOnNotification", 5, "Sale", "Now", null, false);
        _android.Proxy.Invoke("receivedNotification", 6, "Reward", "Ready", null, true);
        Run(0.03f);
        Assert.Equal(["click 5", "remote click 5", "receive 6", "local receive 6"], heard);
    }
}
