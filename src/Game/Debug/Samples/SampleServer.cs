using Game.Meta;

namespace Game.UI;

/// <summary>Answers requests of legacy screens. Every known request succeeds.</summary>
internal sealed partial class SampleServer
{
    private const int PlayersInDivision = 24;

    /// <summary>Name on the second account that belongs to the player's login.</summary>
    public const string OtherName = "Mirabel";

    /// <summary>Puts the game in online mode.</summary>
    public static SampleServer Start()
    {
        SampleServer server = new();
        LaunchParams.Init(offline: false, server: false);
        SampleConnection.Start(server.Answer);
        ChatEngineManager.Service = new SampleChat();
        Clan.Clear();
        Clan.HandleMetaServerEvent(new ClanInvitesEvent { invites = [.. server._invites] });
        return server;
    }

    private bool Answer(AbstractRequest request)
    {
        Meta.Account account = Account.Instance.ToRecord();
        switch (request, request.GetResponse())
        {
            case (GetLeaderboardRequest asked, GetLeaderboardRequest.Response answer):
                answer.account = account;
                answer.globalLeaderboard = MakeBoard(null);
                answer.countryLeaderboard = MakeBoard(asked.countryCode);
                return true;
            case (BuyKitForVirtual asked, BuyKitForVirtual.Response answer):
                account.softCurrency -= asked.priceType == PriceType.Soft ? asked.price : 0;
                account.hardCurrency -= asked.priceType == PriceType.Hard ? asked.price : 0;
                account.eventCurrency -= asked.priceType == PriceType.Event ? asked.price : 0;
                (answer.account, answer.rewards) = (account, SampleCatalogue.GetRewards()[..3]);
                return true;
            case (RecycleWeaponUpgradesRequest asked, RecycleWeaponUpgradesRequest.Response answer):
                Meta.Account.OwnedWeapon weapon = Array.Find(account.primaryWeapons, owned =>
                    owned.id == asked.weaponId.value
                )!;
                (long soft, long hard) = WeaponScrollItemView.GetCompensation(
                    GameDataConfig.Instance.GetWeapon(asked.weaponId)!,
                    weapon.level
                );
                weapon.level = 1;
                account.softCurrency += soft;
                account.hardCurrency += hard;
                answer.compensation = [new() { type = KitRewardType.SoftCurrency, value = (int)soft }];
                answer.account = account;
                return true;
            case (ClaimEventRewardRequest, AccountRewardsResponse answer):
                int tickets = EventConfig
                    .Instance
                    .EventReward
                    .rewards[account.claimedEventRewards++]
                    .eventCurrency;
                account.eventCurrency += tickets;
                answer.rewards = [new() { type = KitRewardType.EventCurrency, value = tickets }];
                answer.account = account;
                return true;
            case (ChooseSocialAccountRequest, _):
                account.name = OtherName;
                Account.Instance.Init(account, true);
                return true;
            case (_, AccountRewardsResponse answer):
                (answer.account, answer.rewards) = (account, SampleCatalogue.GetRewards()[..1]);
                return true;
            default:
                return AnswerAboutClans(request);
        }
    }

    /// <summary>The player has a low rank in the own division.</summary>
    /// <param name="country">Null for the global leaderboard.</param>
    private static GetLeaderboardRequest.Leaderboard MakeBoard(string? country)
    {
        PlayerProgressionConfig progress = PlayerProgressionConfig.Instance;
        return new() { divisions = [.. progress.divisionSets.Select(MakeDivision)] };

        GetLeaderboardRequest.Division MakeDivision(PlayerProgressionConfig.DivisionIconSet set)
        {
            List<GetLeaderboardRequest.Player> players = [];
            for (int i = 0; i < PlayersInDivision; i++)
            {
                AccountInfo player = SamplePlayers.Get(i);
                player.rating = set.lowerRatingLevel + 495 - 9 * i;
                player.countryCode = country ?? player.countryCode;
                players.Add(new() { rank = i + 1, accountInfo = player });
            }
            if (set == progress.GetDivisionIconSet(Account.Instance.Rating))
                players.Add(new() { rank = 57, accountInfo = SamplePlayers.Own });
            return new() { players = [.. players] };
        }
    }
}
