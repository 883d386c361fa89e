using Game;
using Game.Meta;
using Account = Game.Account;

namespace Utils;

// The player's equipment and opponents.
public sealed partial class AnalyticsManager
{
    private readonly record struct Item(string Name, int Level);

    private readonly record struct Gear(
        Item PrimaryWeapon,
        Item SecondaryWeapon,
        Item Hero,
        Item FirstAbility,
        Item SecondAbility
    );

    private static readonly Item Nothing = new("", 0);

    private Gear _gear = new(Nothing, Nothing, Nothing, Nothing, Nothing);

    /// <summary>Index of the preset in use; −1 if there is none.</summary>
    private int _activePresetIndex = -1;
    private float _presetChangeTime;

    /// <summary>Time in seconds for which each preset was used.</summary>
    private float[] _presetUsageTimes = [];
    private int _presetChangesCount;

    // Statistics of the current match.
    private int _playersCount;
    private int _deltaTeamMMR;
    private bool _againstBots;

    private void ClearPresetStats()
    {
        _activePresetIndex = -1;
        _presetUsageTimes = new float[PresetsConfig.Instance.PresetsCount];
    }

    private void UpdatePresetStats()
    {
        if (_activePresetIndex >= 0)
            _presetUsageTimes[_activePresetIndex] += (float)Clock.Now - _presetChangeTime;
        _presetChangeTime = (float)Clock.Now;
    }

    private void UpdatePresetData(int presetIndex)
    {
        UpdatePresetStats();
        _activePresetIndex = presetIndex;
        Account account = Account.Instance;
        WeaponId primary = account.GetPresetPrimaryWeapon(presetIndex),
            secondary = account.GetPresetSecondaryWeapon(presetIndex);
        AbilityId first = account.GetPresetFirstAbility(presetIndex),
            second = account.GetPresetSecondAbility(presetIndex);
        HeroId hero = account.GetPresetHero(presetIndex);
        _gear = new(
            new(primary.GetName() ?? "", account.GetWeaponLevel(primary)),
            new(secondary.GetName() ?? "", account.GetWeaponLevel(secondary)),
            new(hero.GetName() ?? "", account.GetHeroLevel(hero)),
            new(first.GetName() ?? "", account.GetAbilitySummaryLevel(first)),
            new(second.GetName() ?? "", account.GetAbilitySummaryLevel(second))
        );
    }

    public void ChangedLoadout(int presetIndex)
    {
        if (presetIndex >= 0 && presetIndex < _presetUsageTimes.Length)
            Try(() => UpdatePresetData(presetIndex));
    }

    public void UpdateChangesPresetsCount(int count) => _presetChangesCount = count;

    public void SetMatchInfo(MatchInfo match)
    {
        TeamId own = default;
        if (!LocalSettings.Instance.IsSpectator)
        {
            if (Array.Find(match.players, player => player.isLocal) is { } local)
                own = local.team;
            else
                Logger.LogWarning("Nobody in this match plays on this device");
        }
        _playersCount = match.players.Count(player => !player.isBot);
        _deltaTeamMMR = (int)
            match
                .players.Where(player => !player.isBot)
                .Sum(player => player.team == own ? player.rating : -(long)player.rating);
        _againstBots = match.players.All(player => player.team == own || player.isBot);
    }
}
