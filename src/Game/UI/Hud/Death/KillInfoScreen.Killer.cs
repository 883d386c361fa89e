namespace Game.UI2;

// Killer and weapon.
public sealed partial class KillInfoScreen
{
    [Authored]
    private SceneObject _killerGroup = null!;

    [Authored]
    private SceneObject _killerAccountGroup = null!;

    [Authored]
    private Text _killerCharacter = null!;

    [Authored]
    private Text _killerClass = null!;

    [Authored]
    private Text _killerLevel = null!;

    [Authored]
    private Text _killerWeaponName = null!;

    [Authored]
    private Image _killerWeaponIcon = null!;

    [Authored]
    private Image _characterView = null!;

    [Authored]
    private Image _frame = null!;

    [Authored]
    private Image _levelFrame = null!;

    [Authored]
    private MatchPlayerInfo _playerInfo = null!;

    // Shown instead of the killer if no enemy caused the death.
    [Authored]
    private SceneObject _mishapGroup = null!;

    [Authored]
    private Image _mishapIcon = null!;

    [Authored]
    private Text _mishapName = null!;

    private Character? _killer;

    private void ClearKillerInfo()
    {
        _killerClass.Value = _killerWeaponName.Value = "";
        _killerGroup.IsActive = _killerAccountGroup.IsActive = _mishapGroup.IsActive = false;
        _killer = null;
    }

    /// <summary>
    /// A player who was disconnected when he died is not told by whom when he comes back, but his hero's health is
    /// replicated together with the killer.
    /// </summary>
    private SelectPresetMessage.KillerData GetKillerData(Character? victim)
    {
        ImpactDealer dealer = victim.OrNull()?.Health.ImpactDealer ?? default;
        if (_selectData.killerData.killer.Exists() || dealer.character.OrNull() is not { } killer)
            return _selectData.killerData;
        return new()
        {
            killer = killer,
            killerName = killer.battleLogic.playerName,
            avatarId = EmptyAccountConfig.Instance.defaultAvatar,
            countryCode = "",
            damageType = dealer.damageType,
        };
    }

    private void ShowMishap(Character? victim)
    {
        // A server names only players as killers, and the kind of damage only together with a killer.
        (Character? killer, _, DamageType type, _, _) = victim.OrNull()?.Health.ImpactDealer ?? default;
        _mishapGroup.IsActive = true;
        _mishapIcon.Sprite = UIConfig.Instance.GetDamageTypeSprite(
            type == DamageType.None ? DamageType.Physics : type
        );
        _mishapName.Value = TextsManager.GetText(
            type switch
            {
                DamageType.ZombieMelee => "gamescreen_mishap_zombie",
                _ when killer?.GetTeamId() == TeamId.ZOMBIE => "gamescreen_mishap_zombie",
                _ when killer != null => killer == victim
                    ? "gamescreen_mishap_self"
                    : "gamescreen_mishap_ally",
                DamageType.Train or DamageType.Tank or DamageType.Vehicle => "gamescreen_mishap_traffic",
                DamageType.Helicopter => "gamescreen_helicopter_name",
                > DamageType.ExplosiveStart and < DamageType.ExplosiveFinish => "gamescreen_mishap_blast",
                _ => "gamescreen_mishap",
            }
        );
    }

    private void ShowKillerInfo(SelectPresetMessage.KillerData killerData)
    {
        InitKillerInfo(killerData);
        _killerAccountGroup.IsActive = true;
    }

    private void InitKillerInfo(SelectPresetMessage.KillerData data)
    {
        _killer = data.killer.OrNull();
        _killerGroup.IsActive = _killer != null;
        if (_killer == null)
            return;
        CountryCodes countries = CountryCodes.Instance;
        _playerInfo.SetData(
            data.killerName,
            false,
            "",
            AvatarConfig.Instance.GetAvatar(data.avatarId),
            countries.FindByCode(data.countryCode) ?? countries.FindByCode("00"),
            null
        );

        ref CharacterSpawnData spawned = ref _killer.battleLogic.spawnData;
        HeroData? hero = GameConfig.Instance.FindHeroBySkin(spawned.hero.skinId) is { } owner
            ? GameDataConfig.Instance.GetHero(owner.id)
            : null;
        _killerClass.Object.IsActive = _killerCharacter.Object.IsActive = hero != null;
        UIConfig.RarityColorSet colors = UIConfig.Instance.GetRarityColorSet(
            _killer.GetHeroData()?.rarity ?? default
        );
        _frame.Color = _levelFrame.Color = colors.color;
        _killerLevel.Value = spawned.hero.level.ToString();
        Sprite? portrait = GameDataConfig.Instance.GetHeroSkin(spawned.hero.skinId)?.sprite;
        _characterView.Object.IsActive = hero != null && portrait.Exists();
        _characterView.Sprite = portrait;
        if (hero != null)
        {
            _killerCharacter.Value = TextsManager.GetText(hero.name).ToUpperInvariant();
            _killerCharacter.Color = colors.textColor;
            _killerClass.Value = LocalizedEnumsConfig
                .Instance.GetLocalizedHeroClass(hero.heroClass)
                .ToUpperInvariant();
        }
        ShowWeapon(_killer, hero, data.damageType);
    }

    private void ShowWeapon(Character killer, HeroData? shown, DamageType deadly)
    {
        bool isSecond = killer.weapon.sync.isSecondaryWeaponSelected;
        CharacterSpawnData spawned = killer.battleLogic.spawnData;
        CharacterSpawnData.Weapon held = isSecond ? spawned.secondaryWeapon : spawned.primaryWeapon;
        HeroData? own = killer.GetHeroData();
        CharacterSpawnData.Weapon? weapon = isSecond
            ? own?.GetSecondaryHeroWeapon()
            : own?.GetPrimaryHeroWeapon();
        if (weapon is { } known && GameDataConfig.Instance.GetWeapon(known.id) is { } data)
        {
            if (!data.asset.Exists())
            {
                Logger.LogErrorFormat(
                    "[KillInfoScreen] Hero {0} doesn't have a weapon asset",
                    own!.id.GetName()
                );
                return;
            }
            _killerWeaponIcon.Sprite = UIConfig.Instance.GetDamageTypeSprite(data.asset.DamageType);
            WriteWeapon(
                $"{TextsManager.GetText(data.firstName)} {TextsManager.GetText(data.lastName)}".Trim(),
                held.level
            );
            return;
        }
        WeaponId id = (isSecond ? shown?.secondWeapon : shown?.firstWeapon) ?? default;
        string name = TextsManager.GetText(GameDataConfig.Instance.GetWeapon(id)?.firstName ?? "");
        DamageType type = deadly > 0 ? deadly : killer.weapon.ActiveWeapon.OrNull()?.DamageType ?? default;
        ViewDamageType(type, name, held.level);
    }

    private void ViewDamageType(DamageType type, string name, int level)
    {
        _killerWeaponIcon.Sprite = UIConfig.Instance.GetDamageTypeSprite(type);
        WriteWeapon(name, level);
    }

    private void WriteWeapon(string name, int level) =>
        _killerWeaponName.Value =
            $"<color=#C9A48D>{name}</color> {level} {TextsManager.GetText("shorted_levelweapon")}";
}
