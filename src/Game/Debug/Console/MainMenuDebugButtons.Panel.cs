/*
 * Draws the debug panel: a header with account data, the tabs, the page of the current mode and a
 * last row with the closing button. DrawMetaDebug runs once per frame and first handles the states
 * in which no page can work, then calls DrawSubMenus. The field metaDebugMode connects the parts:
 * tabs and pages write it, and the table from GetSubMenus maps it to the method that draws the
 * page. The measured height of one frame sets the scale of the next. Server events about groups
 * are collected in lists alongside the drawing.
 */
using Game.Meta;
using MetaDebug;

namespace Game.UI2;

// The panel and its tabs.
public sealed partial class MainMenuDebugButtons
{
    /// <summary>
    /// Each value needs an entry in GetSubMenus, or its page stays empty. Not every value has a
    /// tab; News and Complain, for example, are reached only when other code sets the mode.
    /// </summary>
    internal enum EMetaDebugMode
    {
        Main,
        Cheats2,
        Quests,
        Shop,
        EquipItems,
        WeaponBlueprints,
        SetOnlineLevel,
        ChangeSettings,
        Characters,
        ServerInfo,
        DebugRewards,
        FreeRewards,
        QuestDebug,
        PvpLeagues,
        Friends,
        Groups,
        MetaPingTest,
        Medals,
        QualitySettings,
        News,
        WatchMatchResults,
        Complain,
        TutorialQuests,
        ShopSpecialOffers,
        MetaDelivery,
        HeroSkins,
        WeaponSkins,
        ClientRegionPriorities,
        AssetBundles,
        AssetBundlesErrorLog,
        VanityItems,
        EmojiItems,
        ShopOfferNotifies,
    }

    /// <summary>Height of the panel in the previous frame.</summary>
    private static float _metaDebugHeight = 400;

    internal EMetaDebugMode metaDebugMode = EMetaDebugMode.Main;
    /// <summary>
    /// Drawing repeats every frame, so this flag keeps the handler from being attached again each
    /// time.
    /// </summary>
    private bool subscribedToFriendEvents;
    /// <summary>
    /// Filled by HandleMetaServerEvent in order of arrival, like the kicks below.
    /// </summary>
    private readonly List<GroupInviteEvent> groupInvites = [];
    private readonly List<GroupKickEvent> groupKicks = [];

    /// <summary>Covers the panel until it is clicked.</summary>
    private Account.News.NewsPost? activePost;

    private static string ServerName => PrelaunchScene.ServerToName(PrelaunchScene.GameServer);

    private void DrawMetaDebug()
    {
        // On a screen 720 high, a page of 1390 gives 720 / (50 + 1390) = 0.5. A short page stays
        // at scale 1.
        const float top = 50;
        // Scales a long page down until it fits, because the button that closes it is in the last row.
        Overlay.Scale = Math.Min(1, Screen.Y / (top + _metaDebugHeight));
        // Dividing by the scale turns the screen width into panel units: 1280 at scale 0.5 is
        // 2560, so the panel starts at 256 and is 2048 wide.
        float width = Screen.X / Overlay.Scale;
        Rect area = new(width * 0.1f, top, width * 0.8f, _metaDebugHeight);
        Panes.DrawModal(area);
        LinePrinter printer = new(area);
        ServerConnection? connection = ServerConnection.Instance.OrNull();
        printer.Print($"META DEBUG: {metaDebugMode}{DescribeAccount(connection)}");
        printer.Print("---");
        // This exit and the next one return before the last row is drawn, so each offers its own
        // Close button.
        if (LaunchParams.Offline)
        {
            printer.Print("Offline launch params. Please use online mode.");
            if (printer.Button("Close"))
                CloseMenu();
            return;
        }
        if (connection == null)
        {
            printer.Print("Meta connection instance is null");
            if (printer.Button("Close"))
                CloseMenu();
            return;
        }
        if (!subscribedToFriendEvents)
        {
            subscribedToFriendEvents = true;
            connection.OnEvent += HandleMetaServerEvent;
        }
        // Only informs. An unauthenticated or busy connection still gets its tabs; a useless one
        // does not.
        if (connection.IsUseless || !connection.IsAuthed || connection.IsBusy)
        {
            printer.Print("Account type: " + (Account.Instance is OfflineAccount ? "Offline" : "Online"));
            printer.Print($"Meta connection useless: {connection.IsUseless}");
            printer.Print($"Meta connection authed: {connection.IsAuthed}, busy: {connection.IsBusy}");
        }
        // The pages are skipped for a useless connection, but the row below is still drawn so that
        // the panel can be closed.
        if (!connection.IsUseless)
            DrawSubMenus(printer, area);
        printer.StartToggleButtons(2);
        if (printer.ToggleActionButton("Quit meta debug"))
            CloseMenu();
        if (
            printer.ToggleActionButton(
                "Save Match Result: " + (ClientManager.ShowMatchResultInEditor ? "ON" : "OFF")
            )
        )
            ClientManager.ShowMatchResultInEditor = !ClientManager.ShowMatchResultInEditor;
        // The height is measured only when a page was drawn. In the other case the last value is
        // kept, so the short error view does not change the scale.
        if (connection.IsUseless)
            printer.Print("Meta connection is useless. Can't proceed.");
        else
            _metaDebugHeight = printer.GetHeightOfContent() + 10;
    }

    private static string DescribeAccount(ServerConnection? connection)
    {
        // The header is printed before the connection is checked, so null has to be accepted here;
        // no account data is read then.
        if (connection == null)
            return "";
        Account account = Account.Instance;
        // Hours come from the total, so days are folded into them: 2 days, 3 hours and 4 minutes
        // print as 51h 4m 0s.
        TimeSpan premium = account.PremiumExpirationTime - Clock.Utc.UtcDateTime;
        string left = account.HasPremium
            ? $"time left: {(int)premium.TotalHours}h {premium.Minutes}m {premium.Seconds}s"
            : "Inactive";
        return $" Soft: {account.SoftCurrency}; exp: {account.Experience}; rating: {account.Rating}; reconnects to meta: {ServerConnection.numReconnectsToMeta}; premium: {left}";
    }

    internal void DrawSubMenus(LinePrinter printer, Rect area)
    {
        // The delivery page is drawn without the tabs above it.
        if (metaDebugMode != EMetaDebugMode.MetaDelivery)
            DrawTabs(printer);
        printer.Print("");
        // An entry that changes the mode lets a later one draw in the same frame.
        foreach ((EMetaDebugMode mode, Action<LinePrinter> draw) in _subMenus ??= GetSubMenus())
            if (metaDebugMode == mode)
                draw(printer);
        // Drawn after the page so that it covers it. The click result is ignored, so the message
        // stays until showDebugProcessing is cleared.
        if (showDebugProcessing)
        {
            Panes.Draw(area, 3);
            Overlay.Button(area, debugProcessingText);
        }
        // A news post is drawn last and therefore lies on top of everything else, including the
        // processing message.
        if (activePost is not { } post)
            return;
        Panes.Draw(area, 3);
        if (Overlay.Button(area, $"\n--------\n\n{post.text}\n\n(click to close)"))
            activePost = null;
    }

    /// <summary>
    /// Runs before the page is drawn, so a newly chosen tab shows its content in the same frame.
    /// </summary>
    private void DrawTabs(LinePrinter printer)
    {
        printer.StartToggleButtons(18, 6);
        Tab("Main", EMetaDebugMode.Main);
        Tab("Cheats2", EMetaDebugMode.Cheats2);
        Tab("Quests", EMetaDebugMode.Quests);
        Tab("Shop", EMetaDebugMode.Shop);
        Tab("EquipItems", EMetaDebugMode.EquipItems);
        Tab("W/Upgrades", EMetaDebugMode.WeaponBlueprints);
        Tab("W/Skins", EMetaDebugMode.WeaponSkins);
        Tab("Heroes", EMetaDebugMode.Characters);
        Tab("Hero Skins", EMetaDebugMode.HeroSkins);
        // The star tells that there is unread news.
        Tab(Account.Instance.HasNewsToRead ? "Free Stuff*" : "Free Stuff", EMetaDebugMode.FreeRewards);
        Tab("Leagues", EMetaDebugMode.PvpLeagues);
        Tab("Friends", EMetaDebugMode.Friends);
        Tab("Groups", EMetaDebugMode.Groups);
        Tab("Medals", EMetaDebugMode.Medals);
        Tab("VanityItems", EMetaDebugMode.VanityItems);
        Tab("Emoji", EMetaDebugMode.EmojiItems);
        Tab("UTO", EMetaDebugMode.ShopOfferNotifies);
        Tab("Q/Settings", EMetaDebugMode.QualitySettings);
        // Starts a second group for the tools; three of its labels name the current server.
        printer.StartToggleButtons(7);
        Tab($"Set Map on {ServerName}", EMetaDebugMode.SetOnlineLevel);
        Tab($"Settings ({ServerName})", EMetaDebugMode.ChangeSettings);
        Tab($"Server Info ({ServerName})", EMetaDebugMode.ServerInfo);
        Tab("Debug Rewards", EMetaDebugMode.DebugRewards);
        Tab("Debug Quests", EMetaDebugMode.QuestDebug);
        Tab("Debug A/B", EMetaDebugMode.AssetBundles);
        Tab("[DELIVERY]", EMetaDebugMode.MetaDelivery);

        // Passes the field by reference, so the button can both compare it with its own mode and
        // change it.
        void Tab(string label, EMetaDebugMode mode) =>
            printer.ToggleEnumButton(label, ref metaDebugMode, mode);
    }

    /// <summary>
    /// Built on the first draw and then kept, which avoids creating an array and its delegates in
    /// every frame.
    /// </summary>
    private (EMetaDebugMode Mode, Action<LinePrinter> Draw)[]? _subMenus;

    /// <summary>
    /// The order matters when a page changes the mode: a switch from Shop to ShopSpecialOffers
    /// draws both in one frame, because the latter comes later, while the way back takes effect in
    /// the next frame.
    /// </summary>
    private (EMetaDebugMode Mode, Action<LinePrinter> Draw)[] GetSubMenus() =>
        [
            (EMetaDebugMode.Main, MetaDebugMain),
            (EMetaDebugMode.Quests, MetaDebugQuests),
            (EMetaDebugMode.ShopOfferNotifies, MetaDebugOfferNotifications),
            (EMetaDebugMode.TutorialQuests, MetaDebugTutorialQuests),
            (EMetaDebugMode.Shop, MetaDebugShop),
            (EMetaDebugMode.ShopSpecialOffers, MetaDebugShopSpecialOffers),
            (EMetaDebugMode.EquipItems, MetaDebugEquipItems),
            (EMetaDebugMode.WeaponBlueprints, MetaDebugWeaponBlueprints),
            (EMetaDebugMode.Cheats2, MetaCheatsV2),
            (EMetaDebugMode.SetOnlineLevel, MetaDebugSetLevel),
            (EMetaDebugMode.ChangeSettings, MetaDebugServerSettings),
            (EMetaDebugMode.Characters, MetaDebugCharacters),
            (EMetaDebugMode.HeroSkins, MetaDebugHeroSkins),
            (EMetaDebugMode.WeaponSkins, MetaDebugWeaponSkins),
            (EMetaDebugMode.ServerInfo, MetaDebugServerInfo),
            (EMetaDebugMode.DebugRewards, MetaDebugRewards),
            (EMetaDebugMode.FreeRewards, MetaDebugFreeRewards),
            (EMetaDebugMode.VanityItems, MetaDebugVanityItems),
            (EMetaDebugMode.EmojiItems, MetaDebugEmojiItems),
            (EMetaDebugMode.QuestDebug, MetaQuestsDebugger),
            (EMetaDebugMode.PvpLeagues, MetaPvpLeaguesDebug),
            (EMetaDebugMode.Friends, MetaFriendsDebug),
            (EMetaDebugMode.Groups, MetaGroupsDebug),
            (EMetaDebugMode.MetaPingTest, MetaDebugTestPing),
            (EMetaDebugMode.ClientRegionPriorities, MetaRegionPriorities),
            (EMetaDebugMode.Medals, MetaMedalsDebug),
            (EMetaDebugMode.News, MetaDebugNews),
            (EMetaDebugMode.WatchMatchResults, MetaGameResultDebug),
            (EMetaDebugMode.Complain, MetaDebugComplain),
            (EMetaDebugMode.QualitySettings, DebugQualitySettings),
            (EMetaDebugMode.MetaDelivery, MetaDebugDelivery),
            (EMetaDebugMode.AssetBundles, MetaDebugAssetBundles),
            (EMetaDebugMode.AssetBundlesErrorLog, MetaDebugAssetBundlesLog),
        ];

    /// <summary>
    /// Only stores group kicks and invites for later; other events are ignored.
    /// </summary>
    private void HandleMetaServerEvent(AbstractEvent told)
    {
        if (told is GroupKickEvent kick)
            groupKicks.Add(kick);
        else if (told is GroupInviteEvent invite)
            groupInvites.Add(invite);
    }
}
