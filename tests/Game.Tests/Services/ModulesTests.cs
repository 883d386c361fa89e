/*
 * Runs one table of operations against a recorded Android runtime, a recorded iOS library and the
 * built-in fakes. Each row holds an operation and the call it must cause on either platform;
 * AskAll performs the rows and looks for that call in the fake's list. A further test sends
 * answers back from both libraries and expects the game to hear the same from each. The platform
 * is static state, so a Start method must install its fake and restart the game before a module is
 * used, and Dispose clears the iOS library and the fakes flag.
 */
using Ostrel;
using Ostrel.iOS;
using LocalNotification = Ostrel.OstrelNotificationManager.OstrelLocalNotification;

namespace Game.Tests.Services;

/// <summary>The publisher's modules on the three platforms that are replaced by test doubles.</summary>
public sealed class ModulesTests : GameTest
{
    /// <summary>
    /// Chosen anew on each access, because one test can switch from Android to iOS. The rows use it
    /// inside their lambdas, so the same row reaches Google Games or Game Center depending on the
    /// library installed at that moment.
    /// </summary>
    private static OstrelAuthenticationGamesFacade Games =>
        OstrelNative.IsThere
            ? OstrelAuthenticationAppleGameCenter.getInstance()
            : OstrelAuthenticationGoogleGames.getInstance();

    /// <summary>An operation and the expected call to each library.</summary>
    private static readonly (Action Ask, string Android, string Ios)[] Cases =
    [
        (
            () => OstrelAdvertising.getBanner().loadContent(),
            "ads.loadContent()",
            "ostrelAdvertisingLoadContentNative()"
        ),
        (
            () => OstrelAdvertising.getVideo().showContent(true, "x"),
            "ads.showContent(1, x)",
            "ostrelAdvertisingShowContentNative(x)"
        ),
        (() => OstrelGDPR.getInstance().onlyForEU(true), "consent.onlyEU(True)", "ostrelGDPROnlyForEU(True)"),
        (
            () => OstrelGDPR.getInstance().withAdvertising(true),
            "consent.withAdvertising(True)",
            "ostrelGDPRWithAdvertising(True)"
        ),
        (
            () => OstrelGDPR.getInstance().setLocalizationLanguage("en"),
            "consent.setLocalizationLanguage(en)",
            "setLocalizationLanguageNative(en)"
        ),
        (
            () => OstrelGDPR.getInstance().showDefaultAgreement(7),
            "consent.showDefaultAgreementAtActivity(activity, 7)",
            "ostrelGDPRShowDefaultAgreement(7)"
        ),
        (
            () => OstrelGDPR.getInstance().shouldShowGDPR(7, true, _ => { }),
            "consent.shouldShowGDPR(activity, 7, True, OstrelGDPRAsyncStatus)",
            "shouldShowGDPRNative(7, True)"
        ),
        (
            () => OstrelGDPR.getInstance().checkIfUserGetsUnderGDPR(7, _ => { }),
            "consent.checkIfUserGetsUnderGDPR(activity, 7, OstrelGDPRAsyncStatus)",
            "checkIfUserGetsUnderGDPRNative(7)"
        ),
        (
            () => OstrelGDPR.getInstance().setUserHasAcceptedAgreement(true, false, 7),
            "consent.setUserHasAcceptedAgreement(activity, True, False, 7)",
            "setUserHasAcceptedAgreementNative(True, False, 7)"
        ),
        (
            () =>
                OstrelGDPR.getInstance().setUserChangedCCPAPrefrences((OstrelGDPR.OstrelCCPAUserPreference)1),
            "consent.setUserChangedCCPAPreferences(activity, 1)",
            "setUserChangedCCPAPreferencesNative(1)"
        ),
        (
            () => OstrelDevice.getInstance().GetCountry(),
            "OstrelDevice.getCountry()",
            "ostrelDeviceGetCountryNative()"
        ),
        (
            () => OstrelDevice.getInstance().GetModel(),
            "OstrelDevice.getModel()",
            "ostrelDeviceGetModelNative()"
        ),
        (
            () => OstrelDevice.getInstance().getOpenUDID(new Heard()),
            "OstrelDevice.getOpenUDID(CallbackOpenUDID)",
            "ostrelDeviceGetOpenUDID()"
        ),
        (
            () => OstrelDevice.getInstance().openSystemSettingsOfApplication(),
            "OstrelDevice.openSystemSettingsOfApplication()",
            "openSystemSettingsOfApplicationNative()"
        ),
        (
            () => OstrelUsers.getInstance().setUserId("mira"),
            "OstrelUsers.setUserId(mira)",
            "setUserIdNative(mira)"
        ),
        (
            () => OstrelUsers.getInstance().logoutCurrentUser(),
            "OstrelUsers.logoutCurrentUser()",
            "logoutCurrentUserNative()"
        ),
        (
            () => OstrelUsers.getInstance().generateUserIdentifier(),
            "OstrelUsers.generateUserIdentifier()",
            "generateUserIdentifierNative()"
        ),
        (
            () => OstrelUsers.getInstance().getCurrentUser(),
            "OstrelUsers.getCurrentUser()",
            "getCurrentUserNative()"
        ),
        (
            () => OstrelUsers.getInstance().sendUserJsonData(new() { ["a"] = 1 }),
            "OstrelUsers.sendUserJsonData(OstrelUsers, \n{\n    \"a\" : 1\n})",
            "sendUserJsonDataNative({\"a\" : 1})"
        ),
        (
            () => OstrelUsers.getInstance().markCheaterWithFailInt(1, 2, "x"),
            "OstrelUsers.markUserAsCheater(1, 2, x)",
            "markCheaterWithFailIntNative(1, 2, x)"
        ),
        (
            () => OstrelTallyline.getInstance().trackRegistrationEvent(),
            "OstrelTallyline.trackRegistrationEvent()",
            "trackRegistrationEventNative()"
        ),
        (
            () => OstrelTallyline.getInstance().trackLoginEvent(),
            "OstrelTallyline.trackLoginEvent()",
            "trackLoginEventNative()"
        ),
        (
            () => OstrelTallyline.getInstance().trackEvent("won", new() { ["a"] = "b" }),
            "OstrelTallyline.trackEvent(won, OstrelMap)",
            "ostrelTallylineEventNative(won, {\"a\":\"b\"})"
        ),
        (
            () => OstrelTallyline.getInstance().setBufferingPeriod(5),
            "OstrelTallyline.setBufferingPeriod(5)",
            "setBufferingPeriodNative(5)"
        ),
        (() => OstrelTallyline.getInstance().flush(), "OstrelTallyline.flush()", "flushNative()"),
        (
            () => OstrelMetrics.getInstance().AddMetric("code", 1, 2, 3),
            "OstrelMetrics.addMetric(code, 1, 2, 3)",
            "OstrelAddMetricStringNative(code, 1, 2, 3)"
        ),
        (
            () => OstrelService.getInstance().confirmBonus("b"),
            "OstrelServerData.bonusInformer(b)",
            "confirmBonusNative(b)"
        ),
        (
            () => OstrelService.getInstance().loadServerData(),
            "OstrelServerData.loadData()",
            "loadServerDataNative()"
        ),
        (
            () => OstrelService.getInstance().checkIntegration(_ => { }),
            "OstrelService.checkIntegration(OstrelIntegrationCheckListener)",
            "checkIntegrationNative()"
        ),
        (
            () => Games.getAchievements((_, _) => { }),
            "achievements.getList(False, OstrelAchievementListCallback)",
            "getAchievementsNative()"
        ),
        (
            () => Games.showAchievements(() => { }),
            "achievements.showAll(OstrelShowAchievementsCallback)",
            "showAchievementsControllerOnViewControllerNative()"
        ),
        (
            () => Games.setSteps(3, "a", _ => { }),
            "achievements.setSteps(a, 3, OstrelShowAchievementsCallback)",
            "setStepsNative(3, a)"
        ),
        (
            () => Games.getLeaderboards((_, _) => { }),
            "boards.getList(False, OstrelLeaderboardListCallback)",
            "getLeaderboardsNative()"
        ),
        (
            () => Games.showLeaderboardWithId("top", () => { }),
            "boards.show(top, OstrelShowLeaderboardCallback)",
            "showLeaderboardWithIdNative(top)"
        ),
        (
            () => Games.showAllLeaderboards(() => { }),
            "boards.showAll(OstrelShowLeaderboardCallback)",
            "showAllLeaderboardsOnViewControllerNative()"
        ),
        (
            () => Games.submitScore(ulong.MaxValue, "top", _ => { }),
            "boards.submitScore(top, 9223372036854775807, OstrelSubmitScoreCallback)",
            "submitScoreNative(18446744073709551615, top)"
        ),
        (
            () =>
                Games.getCurrentPlayerScoreForLeaderboardWithId(
                    "top",
                    (OstrelAuthenticationLeaderboardTimeScope)1,
                    (OstrelAuthenticationLeaderboardCollectionType)1,
                    (_, _) => { }
                ),
            "boards.getCurrentPlayerScore(top, 1, 1, OstrelGetScoreCallback)",
            "getCurrentPlayerScoreForLeaderboardWithIdNative(top, 1, 1)"
        ),
        (
            () =>
                OstrelNotificationManager
                    .getInstance()
                    .addLocalNotification(LocalNotification.create(7, "Ready", "{}", 5000)),
            "OstrelNotificationCenterImpl.addLocalPush(push)",
            "ostrelNotificationsAddNotificationNative({\"title\" : \"Ready\",\"id\" : 7,\"date\" : 5000,\"developerPayload\" : \"{}\"})"
        ),
        (
            () => OstrelNotificationManager.getInstance().getLocalNotifications(),
            "OstrelNotificationCenterImpl.getAllLocalPushes()",
            "ostrelNotificationsGetAllNotificationsNative()"
        ),
        (
            () => OstrelNotificationManager.getInstance().getLocalNotification(7),
            "OstrelNotificationCenterImpl.getLocalPush(7)",
            "ostrelNotificationsGetNotificationNative(7)"
        ),
        (
            () => OstrelNotificationManager.getInstance().removeLocalNotification(7),
            "OstrelNotificationCenterImpl.removeLocalPush(7)",
            "ostrelNotificationsRemoeNotificationNative(7)"
        ),
    ];

    /// <summary>
    /// Both settings are static and would otherwise decide which platform the next test gets.
    /// </summary>
    public override void Dispose()
    {
        OstrelNative.Library = null;
        ServicesConfig.Instance.publisherFakes = false;
        base.Dispose();
    }

    /// <summary>
    /// Takes the expected text by index, so one loop serves both platform columns. The list must be
    /// the live one of the running fake, not a copy, because it is cleared and filled again for
    /// each row.
    /// </summary>
    private static void AskAll(Func<int, string> expected, List<string> calls)
    {
        for (int i = 0; i < Cases.Length; i++)
        {
            // Without this, a call left over from an earlier row or from the restart could satisfy
            // the check.
            calls.Clear();
            Cases[i].Ask();
            // Gives work that was queued for the main loop time to reach the library before the
            // list is read.
            Run(0.03f);
            // Other calls may be in the list too, such as the one that fetches the achievements
            // object on Android, so the expected call only has to be among them.
            Assert.Contains(expected(i), calls);
        }
    }

    /// <summary>
    /// Prepares the objects that the modules get from the Java side. Their names become the prefix
    /// of recorded calls: what getOstrelGDPR returns is named "consent", which gives
    /// "consent.onlyEU(True)". Methods without a prepared answer return null.
    /// </summary>
    private RecordedAndroid StartAndroid()
    {
        RecordedAndroid android = new();
        android.Answers["getOstrelGDPR"] = android.Object("consent");
        android.Answers["createOstrelAdvertising"] = android.Object("ads");
        android.Answers["getLeaderBoards"] = android.Object("boards");
        android.Answers["getAchievements"] = android.Object("achievements");
        // Creating a push and looking one up both give this object, which is why the expected text
        // reads "addLocalPush(push)".
        android.Answers["create"] = android.Answers["getLocalPush"] = android.Object("push");
        // The runtime has to be in place before the restart, so that the restarted game finds it.
        Phone = android;
        Restart();
        return android;
    }

    /// <summary>
    /// Calls without a prepared result return an empty text, or the default value of their return
    /// type, so only the values that matter are set here.
    /// </summary>
    private RecordedIos StartIos()
    {
        RecordedIos ios = RecordedIos.Install();
        // The cast matters: results are stored as objects, and a plain 1 would be boxed as an int,
        // which can't be unboxed as a native handle.
        ios.Results["AppleGameCenter_SharedInstance_Native"] = (nint)1;
        // On iOS the device identifier is the return value of the call, not a later callback.
        ios.Results["ostrelDeviceGetOpenUDID"] = "d1";
        Restart();
        return ios;
    }

    /// <summary>
    /// StartAndroid is an argument, so it has finished before the first row runs. Callbacks show up
    /// in the expected texts by the name of their Java interface. A score is limited to the range
    /// of a Java long: ulong.MaxValue arrives as 9223372036854775807.
    /// </summary>
    [Fact]
    public void Modules_call_the_library_for_android() => AskAll(i => Cases[i].Android, StartAndroid().Calls);

    /// <summary>
    /// Here the expected texts leave out handles and callbacks, and a score keeps its full unsigned
    /// range, so ulong.MaxValue arrives as 18446744073709551615. JSON is written on one line, while
    /// the Android row for user data expects line breaks.
    /// </summary>
    [Fact]
    public void Modules_call_the_library_for_ios() => AskAll(i => Cases[i].Ios, StartIos().Calls);

    [Fact]
    public void Answers_of_both_libraries_reach_the_game()
    {
        RecordedAndroid android = StartAndroid();
        // Each answer goes to the proxy that was passed last, so it must directly follow its
        // question. The rank of -1 in the last answer comes out as 0, the same as the rank 0 that
        // iOS sends below.
        List<string> heard = Ask(
            () => android.Proxy.Invoke("onAdvertisingFinished", true),
            () => android.Proxy.Invoke("errorShowingAgreement"),
            () => android.Proxy.Invoke("result", "d1"),
            () =>
                android.Proxy.Invoke(
                    "onSuccess",
                    android.List(android.Object("board", ("leaderboardId", "top")))
                ),
            () => android.Proxy.Invoke("onSuccess", android.Object("score", ("rank", -1L), ("rawScore", 7L)))
        );
        // Takes the Android runtime away before the iOS library is installed and the game
        // restarted.
        Phone = null;
        RecordedIos ios = StartIos();
        // The advertisement answer names its handle itself, the first one recorded. For the
        // leaderboard answers the fake puts the latest handle in front, because the callback has
        // one parameter more than the values given. The device answer is empty, since the question
        // already returned "d1".
        Assert.Equal(
            heard,
            Ask(
                () => ios.Answer(ios.Tokens[0], true),
                () => ios.Answer(),
                () => { },
                () => ios.Answer("[{\"leaderboardId\":\"top\"}]", null),
                () => ios.Answer("{\"rank\":0,\"score\":7}", null)
            )
        );
        // Equal lists could still be wrong in the same way, so the texts are also checked
        // literally.
        Assert.Equal(["ad finished, skipped: True", "no consent", "device d1", "top", "0 7"], heard);

        // Pairs each question with the answer at the same position. Zip stops at the shorter list
        // without an error, so a new question needs an answer in both calls above.
        static List<string> Ask(params Action[] answers)
        {
            Heard heard = [];
            // Setting a delegate counts as a question, because it hands the library the callback
            // that the answer then uses.
            Action[] questions =
            [
                () => OstrelAdvertising.getVideo().ShowDelegate = heard,
                () => OstrelGDPR.getInstance().Delegate = heard,
                () => OstrelDevice.getInstance().getOpenUDID(heard),
                () => Games.getLeaderboards((boards, _) => heard.Add(boards.Single().LeaderboardId!)),
                () =>
                    Games.getCurrentPlayerScoreForLeaderboardWithId("top", default, default, (score, _) =>
                        heard.Add($"{score!.Rank} {score.Score}")
                    ),
            ];
            foreach ((Action question, Action answer) in questions.Zip(answers))
            {
                question();
                answer();
                // Delivers this answer before the next question replaces the callback, and keeps
                // the lines in the order of the questions.
                Run(0.03f);
            }
            return heard;
        }
    }

    [Fact]
    public void Fakes_accept_every_call_and_play_an_advertisement()
    {
        // Set before the first module is fetched, so that the modules used below are the fakes.
        ServicesConfig.Instance.publisherFakes = true;
        Heard heard = [];
        OstrelAdvertising video = OstrelAdvertising.getVideo();
        (video.LoadDelegate, video.ShowDelegate) = (heard, heard);
        // No calls are compared here; a row passes when it doesn't throw. The rows also load and
        // show advertisements while the delegates are set, so the list may already hold lines
        // afterwards.
        foreach ((Action ask, _, _) in Cases)
            ask();
        video.loadContent();
        // Long enough for the fake to report the load, which doesn't happen within the call
        // itself.
        Run(6);
        Assert.Contains("ad loaded", heard);
        video.showContent(true, "");
        Run(2);
        // Only the newest line is compared, because a row above has already shown a video.
        Assert.Equal("ad finished, skipped: False", heard[^1]);
        Assert.Equal(
            ("Editor", "1111-user-fake", "fakeurl://"),
            (
                OstrelDevice.getInstance().GetModel(),
                OstrelUsers.getInstance().generateUserIdentifier(),
                OstrelService.getInstance().getInstallReferer()
            )
        );
        // Stays null if the callback doesn't run or brings no error, so the check below fails in
        // both cases.
        int? refused = null;
        // No frames run before the check, so the fake has to refuse the score within this call.
        Games.submitScore(1, "top", error => refused = error?.Code);
        Assert.NotNull(refused);
    }
}
