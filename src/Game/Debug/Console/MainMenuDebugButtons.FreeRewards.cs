/*
 * Draws the debug pages for rewards, news and quality settings. The rewards page prints account
 * counters and starts requests, which open a processing message that their success or failure
 * callback closes. A successful news request stores its result in newsData and switches the menu
 * to the news page, where picking a post sets activePost. The quality page just prints current
 * values.
 */
using MetaDebug;

namespace Game.UI2;

// Free rewards, news and graphics settings.
public sealed partial class MainMenuDebugButtons
{
    private readonly ActionButtonsContext debugRewardsActionsContext = new();
    /// <summary>
    /// Result of the last successful news request; null until one arrives, which the news page
    /// reports as empty.
    /// </summary>
    private Account.News? newsData;

    private void MetaDebugFreeRewards(LinePrinter printer)
    {
        Account account = Account.Instance;
        printer.Print(
            $"Num victory points: {account.VictoryPointsAvailable}/{account.VictoryPointsRequiredForChest}"
        );
        printer.Print($"Num victory chests: {account.VictoryChestsAvailable}");
        printer.Print($"Daily Marathon: {FormatTime(account.NextDailyMarathonRewardTime)}");
        printer.Print(
            $"Video Ad Bonus: can claim = {account.CanClaimVideoAdBonus}; progress: {account.VideoAdBonusProgress}/{ShopConfig.Instance.videoAdBonusViewsCount}"
        );
        // The button is drawn only while the bonus can be claimed, since && skips the Button call
        // otherwise.
        if (account.CanClaimVideoAdBonus && printer.Button("Claim Video Ad Bonus"))
        {
            ShowDebugProcessing("Opening Video Ad Bonus");
            account.ClaimShopScreenVideoAdRewardBonus(
                rewards => CloseDebugProcessing($"OK! Num rewards: {rewards.Length}"),
                _ => CloseDebugProcessingWithError("Failed..")
            );
        }
        if (account.HasNewsToRead && printer.Button("Read News!"))
        {
            ShowDebugProcessing("Requesting news...");
            account.GetNews(
                news =>
                {
                    CloseDebugProcessing("News received");
                    // The data is stored before the mode changes, so the news page has something
                    // to show when it is first drawn.
                    newsData = news;
                    metaDebugMode = EMetaDebugMode.News;
                },
                () => CloseDebugProcessingWithError("Error requesting news")
            );
        }
        if (printer.Button($"Use prod mode on {PrelaunchScene.GameServer}"))
            ExecDebugCmd("set_prod_server");
        if (printer.Button("Is There Video Ad Notifies"))
        {
            ShowDebugProcessing("Checking for Video Ad Notifies");
            account.CheckForVideoAdNotifications(
                any => CloseDebugProcessing(any ? "Yeah. There are notifies!" : "No notifies yet"),
                () => CloseDebugProcessingWithError("Cannot send request or error occurred!")
            );
        }
        printer.StartToggleButtons(debugRewardsActionsContext, 4);
        if (printer.ToggleActionButton("Open Victory Chest"))
            OpenVictoryChestWithApi();
        Command(printer, "Add Victory Point", "add_victory_chest_point");
        Command(printer, "DailyChestTime", "next_daily_reward");
        // Besides running the command, this passes a callback that sets the local reward time to
        // the current UTC time, so the Daily Marathon line follows without reloading the account.
        if (printer.ToggleActionButton("MarathonChestTime"))
            ExecDebugCmd("next_marathon_reward", () =>
                account.NextDailyMarathonRewardTime = Clock.Utc.UtcDateTime
            );
        Command(printer, "Emulate non-premium match", "emulate_non_premium_match");
        if (printer.ToggleActionButton("Apply premium to last match"))
            ApplyPremiumToLastMatch(account);
        if (printer.ToggleActionButton("Generated MResult"))
            WatchSavedMatchResult();
        printer.FinishToggleButtons(false);
    }

    /// <summary>
    /// Needs premium status; without it an error is logged and no request is sent. The balances are
    /// copied before the request because the callback reads the account again and logs the
    /// difference. For example, experience 1000 before and 1250 in the callback gives an Exp delta
    /// of 250. No failure callback is passed, so a failed request logs nothing here.
    /// </summary>
    private static void ApplyPremiumToLastMatch(Account account)
    {
        if (!account.HasPremium)
        {
            Logger.LogError("You have to have premium status!");
            return;
        }
        (long soft, int experience) = (account.SoftCurrency, account.Experience);
        account.ApplyPostMatchPremiumRequest(
            () =>
                Logger.LogWarning(
                    $"Premium status applied to last match result! Exp delta: {account.Experience - experience}; soft delta: {account.SoftCurrency - soft}"
                ),
            null
        );
    }

    /// <summary>
    /// Success goes to CloseWithRewards, which takes over closing the processing message; failure
    /// closes it with an error.
    /// </summary>
    public void OpenVictoryChestWithApi()
    {
        ShowDebugProcessing("Claiming victory chest rewards...");
        Account.Instance.ClaimVictoryChestReward(CloseWithRewards, () =>
            CloseDebugProcessingWithError("Claiming victory chest rewards failed")
        );
    }

    private void MetaDebugNews(LinePrinter printer)
    {
        if (newsData == null)
        {
            printer.Print("News object is empty");
            return;
        }
        printer.Print($"News data has {newsData.posts.Count} posts");
        // While a post is open, just the header with the post count is drawn and the list is left
        // out.
        if (activePost != null)
            return;
        foreach (Account.News.NewsPost post in newsData.posts)
        {
            printer.Print($"Post {post.id}; menu: {post.menuId}, image: {post.imageId}");
            printer.Print($" URL: {post.url}");
            printer.Print($" URL Text: {post.urlButtonTextLocalized}");
            printer.Print($" Text: {post.text}");
            printer.Print("");
            if (!printer.Button("View"))
                continue;
            // Picking a post ends the loop, so later posts are not drawn in this pass, and the
            // check above hides the list in the next ones.
            activePost = post;
            break;
        }
    }

    /// <summary>
    /// Read-only: nothing here changes a setting.
    /// </summary>
    private void DebugQualitySettings(LinePrinter printer)
    {
        printer.Print($"Target Framerate: {Quality.FrameCap}");
        printer.Print($"VSync Count: {Quality.VerticalSync}");
        printer.Print($"Pixel Light Count: {Quality.PixelLights}");
        printer.Print($"Master Texture Limit: {Quality.TextureLimit}");
        printer.Print($"Blend Weights: {Quality.BoneWeights}");
        printer.Print($"Soft Particles: {Quality.HasSoftParticles}");
        printer.Print($"Shadow Resolution: {Quality.ShadowDetail}");
    }
}
