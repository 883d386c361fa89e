using Game.UI;

namespace Game.UI2;

// Preview of the heroes in the player's team.
public sealed partial class MainScreen
{
    [Authored]
    private Picture _heroes = null!;

    /// <summary>Shown until the heroes are loaded.</summary>
    [Authored]
    private SceneObject _ground = null!;

    /// <summary>Names below the stands, indexed by preset.</summary>
    [Authored]
    private Text[] _heroNames = [];

    [Authored]
    private Text[] _heroLevels = [];

    [Authored]
    private SceneObject[] _heroButtons = [];

    private readonly PresetPreview _preview = new(fillsScreen: true);
    private CharacterRenderer? _stage;

    private void InitPreview() => _preview.Forget();

    private void ShowPreview()
    {
        _stage = UIManager.Instance.CharacterRenderer3;
        if (!_stage.Exists())
            return;
        _stage.Object.IsActive = true;
        _stage.ToggleEnvironmentProps(true);
        _preview.Show(_stage, _heroes, true, ShowFlag);
        UpdatePreview();
    }

    private void UpdatePreview()
    {
        if (_stage.Exists())
            _preview.Update(_stage, _heroes);
        _ground.IsActive = !_heroes.Object.IsActive;
    }

    /// <summary>Shows the flag of the player's clan.</summary>
    private void ShowFlag()
    {
        if (Clan.IsEmpty || Clan.ClanInfo is not { } clan || !Meta.ServerConnection.CanAsk(online: true))
            return;
        _stage!.SetFlagActive(true);
        _stage.SetFlagTexture(new(clan.flagId));
    }

    private void ShowNames(Account account)
    {
        for (int i = 0; i < _heroNames.Length; i++)
        {
            HeroData? hero =
                i < account.Presets.Count ? GameDataConfig.Instance.GetHero(account.GetPresetHero(i)) : null;
            _heroNames[i].Value = TextsManager.GetText(hero?.name ?? "");
            _heroLevels[i].Value =
                hero == null ? "" : TextsManager.GetTextFormat("hero_level", account.GetHeroLevel(hero.id));
            // The tutorial finds a hero's button by this name.
            _heroButtons[i].Name = $"LobbyHeroId_{hero?.id.value}";
        }
    }

    /// <summary>Call this after weapon skins have been changed outside of this screen.</summary>
    public void UpdateCharacterSkins() => _stage.OrNull()?.UpdatePlayerAccountWeaponSkins();

    /// <param name="preset">Index of the preset.</param>
    [CalledByContent]
    public void OpenHero(int preset)
    {
        if (GameDataConfig.Instance.GetHero(Account.Instance.GetPresetHero(preset)) is { } hero)
            CharacterCustomizationScreenNew.Open(hero);
    }

    public void DebugShowNewscast() => _newscast.OrNull()?.DebugShow();

    public void DebugShowNewscastUTO() => _newscast.OrNull()?.DebugShowUTO();
}
