/*
 * Maps sample names to actions that open one legacy screen or dialog in a chosen state. Begin
 * prepares the catalogue, the account, the server and the frame, then starts a coroutine that
 * waits for the UI, opens the start screen and runs the chosen action. The actions go through
 * LegacyUIManager, which creates each screen or dialog when first asked for it. Samples that need
 * a clan membership are wrapped in InClan, and the longer ones have their own methods below.
 */
using Game.Meta;

namespace Game.UI;

/// <summary>Opens legacy screens and dialogs with sample data, by name. Nothing in the game opens them.</summary>
public static class LegacySamples
{
    /// <summary>
    /// A suffix after the dot names another state of the same screen. The lambdas run only when a
    /// sample is opened, so they may use Server and Screens, which aren't ready when this table is
    /// built. StartScreen does nothing because Open shows that screen before any sample.
    /// </summary>
    private static readonly Dictionary<string, Action> Samples = new()
    {
        ["StartScreen"] = () => { },
        ["BurgerMenu"] = () => Screens.Get<SampleStartScreen>().Menu.ToggleMenu(),
        ["PLXProfile"] = () => Screens.Open<PLXProfile>(prepare: screen => screen.OnPLXProfileButtonClick()),
        ["PLXOptionsScreen"] = () =>
            Screens.Open<PLXOptionsScreen>(prepare: screen => screen.OnPLXSettingsButtonClick()),
        ["PLXPlayerCard"] = () => Screens.Open<PLXProfile>(),

        ["ClanScreen"] = () => InClan(() => Screens.ActivateClanScreen(0, -1)),
        ["ClanScreen.Browse"] = () => InClan(() => Screens.ActivateClanScreen(1, -1)),
        ["ClanScreen.Chat"] = () => InClan(() => Screens.ActivateClanScreen(2, -1)),
        ["ClanScreen.Other"] = () => Screens.ActivateOtherClan(Server!.Clans[3], false),
        ["EmptyClanScreen"] = () => Screens.ActivateEmptyClanScreen(0, -1),
        ["ClanSettingsScreen"] = () => Screens.ActivateClanSettingsScreen(0, -1),
        ["ClanSettingsScreen.Edit"] = () => InClan(() => Screens.ActivateClanSettingsScreen(0, -1)),
        ["ClanShopScreen"] = () => InClan(() => Screens.ActivateClanShopScreen(0, -1)),
        ["ClanShopScreen.Today"] = () => InClan(() => Screens.ActivateClanShopScreen(1, -1)),
        ["FoldoutActionListDialog"] = () => InClan(ShowMemberActions),
        ["FriendsScreenTab"] = () => Screens.Open<SampleFriendsScreen>(),

        ["KitScreen"] = () => Screens.ActivateKitScreen(0, -1, true),
        ["KitScreen.Coins"] = () => Screens.ActivateKitScreen(2, -1, true),
        ["KitScreen.Shards"] = () => Screens.ActivateKitScreen(3, -1, true),
        ["KitScreen.Event"] = () => Screens.ActivateKitScreen(4, -1, true),
        ["KitOpeningScreen"] = () =>
            Screens.ActivateKitOpeningScreen(SampleCatalogue.Chest, SampleCatalogue.GetRewards(), null),
        ["PeriodicRewardMessage"] = () =>
            Screens.ShowClaimPeriodicRewardDialogMessage(Screens.HideClaimPeriodicRewardDialogMessage),
        ["PurchaseOfferManager"] = () => ShowOffer(KitData.VisualType.BundleOperatorWeaponAvatar),
        ["PurchaseOfferManager.Weapon"] = () => ShowOffer(KitData.VisualType.Weapon),
        ["PurchaseOfferManager.Shards"] = () => ShowOffer(KitData.VisualType.HeroUpgradeShards),
        ["DailyRewardMessage"] = () => Screens.Get<DailyRewardMessage>().Show(false),
        ["DailyRewardMessage.Days"] = () => Screens.Get<DailyRewardMessage>().TestShow(),
        ["EventRewardMessage"] = () => Screens.Get<EventRewardMessage>().Show(false),
        ["EventRewardMessage.Days"] = () => Screens.Get<EventRewardMessage>().TestShow(),

        ["GearScreen"] = () => Screens.ActivateGearScreen(0, -1),
        ["GearScreen.Secondary"] = () => Screens.ActivateGearScreen(1, -1),
        ["GearScreen.Abilities"] = () => Screens.ActivateGearScreen(2, -1),
        ["GearScreen.Heroes"] = () => Screens.ActivateGearScreen(3, -1),
        ["LoadoutCustomizationScreen"] = () => Screens.Open<SampleLoadoutScreen>(),
        ["HeroCards"] = () => Screens.Open<SampleHeroCardsScreen>(),
        ["EquipNowMessage"] = ShowHeroUpgrade,
        ["EquipNowMessage.Hero"] = () => OfferToEquip(new() { heroId = SampleAccount.SpareHero }),
        ["EquipNowMessage.Weapon"] = () =>
            OfferToEquip(
                new()
                {
                    equipmentType = EquipNowMessage.EquipmentType.PrimaryWeapon,
                    weaponId = SampleAccount.SpareWeapon,
                }
            ),
        ["EquipNowMessage.Ability"] = () =>
            OfferToEquip(
                new()
                {
                    equipmentType = EquipNowMessage.EquipmentType.Ability,
                    abilityId = GameConfig.Instance.abilities[^1].id,
                }
            ),
        ["EquipNowMessage.Hiding"] = () => Screens.Run(ShowAndHideHeroUpgrade()),

        ["ProfileScreen"] = () => Screens.Open<ProfileScreen>(),
        ["ProfileScreen.Tables"] = () => Screens.Open<ProfileScreen>(1),
        ["OptionsScreen"] = () => Screens.ActivateOptionsScreen(0),
        ["OptionsScreen.Sensitivity"] = () => Screens.ActivateOptionsScreen(1),
        ["OptionsScreen.Layout"] = () => Screens.ActivateOptionsScreen(2),
        ["OptionsScreen.Changelog"] = () => Screens.ActivateOptionsScreen(3),
        ["FeedbackScreen"] = () => Screens.ActivateFeedbackScreen(0, -1),
        ["VideoPlayerScreen"] = () =>
            Screens.Open<VideoPlayerScreen>(prepare: film => film.SetData("films/opening.webp")),

        ["OfflineLevels"] = () => Screens.Open<SampleLevelsScreen>(),
        ["MatchmakingScreen"] = ShowMatchmaking,
        ["FakeGameResultScreen"] = () =>
            Screens.Open<FakeGameResultScreen>(prepare: screen => screen.Init(SampleMatch.Make())),
        ["RouletteScreen"] = () => Screens.ActivateRouletteScreen(SampleMatch.Make(), null),
        ["RouletteTest"] = () => Screens.Get<RouletteTest>().StartRoulette(),
        ["GameResultScreen"] = () => ShowResult(0),
        ["GameResultScreen.Rewards"] = () => ShowResult(1),
        ["GameResultScreen.Table"] = () => ShowResult(2),

        ["DialogMessage"] = () =>
            Dialog.Show("Leave the kettle on?", () => Dialog.Hide(), null, textCallback: null),
        ["DialogMessage.Entry"] = () =>
            Dialog.Show(
                "What shall we call you?",
                (string _) => Dialog.Hide(),
                null,
                null,
                Account.Instance.Name
            ),
        ["DialogMessage.Waiting"] = () => Dialog.Show("Looking for the key", canBeHided: true),
        ["DialogMessage.Toggles"] = () =>
            Screens.ShowTogglesMessage(
                "What is wrong with the tea?",
                [new() { text = "Cold" }, new() { text = "Weak" }, new() { text = "It is coffee" }],
                _ => { }
            ),
        ["DialogMessage.Rating"] = () => Screens.ShowMinRatingMessage("Who may come in?", _ => { }, 2),
        ["InfoDialog"] = () => Screens.Get<InfoDialog>().Show(AnnouncementsConfig.Instance.announcements[0]),
        ["LevelUpMessage"] = () => Screens.ShowLevelUpMessage(12, Screens.HideLevelUpMessage),
        ["MergeAccountDialogMessage"] = () =>
            Screens
                .Get<MergeAccountMessageManager>(nameof(MergeAccountDialogMessage))
                .Show(
                    SampleServer.OtherName,
                    "FR",
                    AvatarConfig.Instance.avatars[2].id,
                    9000,
                    2140,
                    5200,
                    85,
                    default
                ),
        ["NotificationMessage"] = ShowInvitation,
        ["ServiceMessage"] = () =>
            Screens.Get<ServiceMessage>().CurrentState = ServiceMessage.State.Maximized,
    };

    public static IEnumerable<string> Names => Samples.Keys;

    /// <summary>
    /// Null until Begin has run. The sample of another clan reads Clans[3], so the server must hold
    /// at least four clans.
    /// </summary>
    internal static SampleServer Server { get; private set; } = null!;

    private static LegacyUIManager Screens => LegacyUIManager.Instance;
    /// <summary>
    /// Get keeps one instance per type, so the callbacks that call Hide reach the same dialog that
    /// was shown.
    /// </summary>
    private static DialogMessage Dialog => Screens.Get<DialogMessage>();

    /// <summary>
    /// Null counts as unknown. Check a name here before passing it to Begin, which looks it up
    /// without a test.
    /// </summary>
    public static bool Has(string? name) => name != null && Samples.ContainsKey(name);

    /// <summary>Call this before any screen exists. It changes the account, so use a separate data folder.</summary>
    public static void Begin(string name)
    {
        // SampleAccount.Fill puts SampleCatalogue.Chest among the account's kits, so the catalogue
        // comes first.
        SampleCatalogue.Fill();
        SampleAccount.Fill();
        Server = SampleServer.Start();
        Assets.Get<SceneObject>("LegacyFrame").Clone();
        // The name is looked up here rather than inside the coroutine: an unknown one throws at
        // once, but only after the account has been changed.
        Screens.Run(Open(Samples[name]));
    }

    private static IEnumerator<Wait> Open(Action sample)
    {
        // Nothing is opened until the UI reports that it is initialized.
        yield return Wait.Until(() => GameUI.Instance.IsInitialized);
        // Lies beneath every sample, so that dialogs have a screen behind them and BurgerMenu
        // finds its menu on an opened screen.
        Screens.Open<SampleStartScreen>();
        sample();
    }

    private static void InClan(Action show)
    {
        // Joining must come first, since the screen is built from the membership.
        // ClanSettingsScreen and its Edit variant differ only in this call.
        Server.Admit();
        show();
    }

    /// <summary>
    /// Run this through InClan, because it reads the members of the player's own clan.
    /// </summary>
    private static void ShowMemberActions()
    {
        // The screen has to open before the dialog is shown: opening any legacy screen hides an
        // existing action list.
        Screens.ActivateClanScreen(0, -1);
        // Throws if the clan has no member with the rank of Rookie.
        ClanMember member = Clan.ClanInfo!.members.First(member => member.role == ClanMember.Role.Rookie);
        Screens
            .Get<FoldoutActionListDialog>()
            .Show(
                [.. ClanMemberItemView.GetActions(new() { isMyClanMember = true, memberInfo = member })],
                new Vector2(760, 620),
                member.info.name,
                false
            );
    }

    private static void ShowHeroUpgrade()
    {
        Meta.Account record = Account.Instance.ToRecord();
        // SpareHero is the fifth hero, one of the five that SampleAccount.Fill trains, so the
        // record should have an entry for it; First throws otherwise. The added shards are there
        // for the upgrade that the message shows.
        record.heroes.First(hero => hero.id == SampleAccount.SpareHero.value).shards += 200;
        // Hands the changed record back to the account before the message is shown.
        Account.Instance.Init(record, true);
        Screens.Get<EquipNowMessage>().TestShow();
    }

    /// <summary>
    /// A coroutine, since the message has to stay on screen for four seconds before it is hidden.
    /// It must be passed to Screens.Run; calling it alone does nothing.
    /// </summary>
    private static IEnumerator<Wait> ShowAndHideHeroUpgrade()
    {
        ShowHeroUpgrade();
        yield return Wait.Seconds(4);
        Screens.Get<EquipNowMessage>().TestHide();
    }

    /// <summary>
    /// The dialog is shown only to players without a two-ability hero, and all shipped heroes have two abilities.
    /// </summary>
    private static void OfferToEquip(EquipNowMessage.EquipData equipment)
    {
        // Has to precede the call below, or the dialog wouldn't appear. It changes the shared hero
        // config and doesn't restore it, so later readers in the same run also see heroes with a
        // single ability.
        foreach (HeroData hero in GameDataConfig.Instance.heroes)
            hero.abilityType = HeroData.AbilityType.SingleAbility;
        Screens.ShowEquipNowMessage(equipment);
    }

    /// <summary>
    /// The visual type selects the sample offer, so one method serves all the variants in the
    /// table.
    /// </summary>
    private static void ShowOffer(KitData.VisualType look) =>
        Screens.Get<PurchaseOfferManager>().Show(SampleCatalogue.GetOffer(look), new());

    private static void ShowMatchmaking() =>
        Screens.Open<MatchmakingScreen>(prepare: screen =>
        {
            // Set while preparing, so that the screen has both values before it opens.
            screen.SetMatchMakingString("teatime");
            screen.SetEstimatedTime(45);
        });

    /// <summary>
    /// Tabs 0, 1 and 2 are the result, the rewards and the table. Each call makes its own sample
    /// match.
    /// </summary>
    private static void ShowResult(int tabIndex) =>
        Screens.ActivateGameResultScreen(SampleMatch.Make(), tabIndex, false);

    private static void ShowInvitation() =>
        Screens
            .Get<NotificationMessage>()
            .AddMessage(
                new()
                {
                    message = "Mirabel wants you in her squad",
                    messageEndTime = Clock.Utc.UtcDateTime.AddMinutes(5),
                    groupInfo = new() { leader = SamplePlayers.Get(2), members = [SamplePlayers.Get(6)] },
                }
            );
}
