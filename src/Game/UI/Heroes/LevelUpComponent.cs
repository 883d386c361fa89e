using Game.UI;

namespace Game.UI2;

/// <summary>
/// The animation of an upgraded hero or weapon: the level counts up, the shards are spent, then the changes appear one
/// by one. It is prepared before the upgrade request is sent, and plays when its object is activated.
/// </summary>
public sealed class LevelUpComponent : Component
{
    /// <summary>Distinguishes a hired hero from an upgraded one.</summary>
    [Authored]
    private Text? _title;

    [Authored]
    private Text _name = null!;

    [Authored]
    private Text _level = null!;

    [Authored]
    private ProgressBarComponent? _progressBar;

    [Authored]
    private StatComponent _stats = null!;

    [Authored]
    private AbilityComponent? _abilities;

    /// <summary>The close button.</summary>
    [Authored]
    private CanvasGroup _button = null!;

    [Authored]
    private Image? _image;

    [Authored]
    private Picture? _rawImage;

    /// <summary>The clip that shows the card. The rows appear when it ends.</summary>
    [Authored]
    private AnimationEvent _animationEvent = null!;

    [Authored]
    private float _statItemDelay = 0.5f;

    [Authored]
    private ScrollView? _scrollRect;

    [Authored]
    private AudioClipPlayer? _audioPortraitShowUp;

    [Authored]
    private AudioClipPlayer? _audioLevelChangeSound;

    [Authored]
    private AudioClipPlayer? _audioProgressBarSound;

    [Authored]
    private AudioClipPlayer? _audioStatShowUp;

    [Authored]
    private AudioClipPlayer? _audioPerkShowUp;

    [Authored]
    private AudioClipPlayer? _audioButtonShowUp;

    private const float Pause = 1;
    private const float CountTime = 2;

    /// <summary>Fraction of the list per second.</summary>
    private const float ScrollSpeed = 0.5f;

    private HeroData? _heroData;
    private WeaponData? _weaponData;
    private Action? _disableAction;
    private bool _isPlaying;
    private bool _areStatsCounted;
    private int _playerShards;
    private int _requiredShards;
    private int _requiredShardsNext;
    private ModelThumbnail? _weaponPicture;
    private Coroutine? _reveal;

    protected override void OnWake() => _animationEvent.AnimationEnd += StartReveal;

    protected override void OnDestroyed()
    {
        if (_animationEvent.Exists())
            _animationEvent.AnimationEnd -= StartReveal;
    }

    public void RenderInit(HeroData hero)
    {
        (_heroData, _weaponData) = (hero, null);
        int level = Account.Instance.GetHeroLevel(hero.id);
        Prepare(
            TextsManager.GetText(hero.name),
            level,
            Account.Instance.GetHeroShards(hero.id),
            Account.Instance.SpendsShards ? Upgrades.Next(hero, level).requiredShards : 0,
            Upgrades.Next(hero, level + 1).requiredShards
        );
        UiElements.Write(_title, level < 1 ? "hero_level_hired" : "hero_level_up");
        _stats.RenderInit(hero);
        if (_abilities.Exists())
        {
            _abilities.ClearStats();
            _abilities.RenderInit(0, hero.secondWeapon);
            _abilities.RenderInit(1, hero.firstAbility, level, level > 0);
            _abilities.RenderInit(2, hero.secondAbility, level, level > 0);
        }
        if (_image.Exists())
            _image.Sprite = Upgrades.Portrait(hero);
        MakeInvisible();
    }

    /// <param name="closed">Called whenever the view is hidden.</param>
    public void RenderInit(WeaponData weapon, Action? closed)
    {
        (_heroData, _weaponData, _disableAction) = (null, weapon, closed);
        int level = Account.Instance.GetWeaponLevel(weapon.id);
        Prepare(
            Upgrades.Name(weapon),
            level,
            (int)Account.Instance.WeaponUpgradePoints,
            (int)Upgrades.Next(weapon, level).requiredShards,
            (int)Upgrades.Next(weapon, level + 1).requiredShards
        );
        _stats.RenderInit(weapon);
        MakeInvisible();
    }

    private void Prepare(string name, int level, int shards, int price, int nextPrice)
    {
        _name.Value = name.ToUpperInvariant();
        _level.Value = level.ToString();
        (_playerShards, _requiredShards, _requiredShardsNext) = (shards, price, nextPrice);
        ShowShards(shards);
    }

    private void ShowShards(int left)
    {
        if (!_progressBar.Exists())
            return;
        _progressBar.Object.IsActive = _requiredShardsNext > 0;
        _progressBar.SetValue(left, _requiredShardsNext);
    }

    protected override void OnEnabled()
    {
        if (_heroData == null && _weaponData == null)
            return;
        _isPlaying = true;
        _areStatsCounted = false;
        _audioPortraitShowUp.OrNull()?.Play();
        if (_weaponData != null)
            ShowWeapon(_weaponData);
        SetArranged(false);
        _animationEvent.Animation.OrNull()?.Play();
        Run(Count());
    }

    /// <summary>Enter skips the animation, like a click beside the panel.</summary>
    protected override void OnFrame()
    {
        if (_isPlaying && Keys.IsEntered)
            Pointers.Submit(Object);
    }

    private void StartReveal()
    {
        if (!_isPlaying)
            return;
        _reveal?.Stop();
        _reveal = Run(Reveal());
    }

    /// <summary>Enables the layout of the rows, which must be off while the clip plays.</summary>
    private void SetArranged(bool isArranged)
    {
        if (_animationEvent.VerticalLayoutGroup.Exists())
            _animationEvent.VerticalLayoutGroup.IsEnabled = isArranged;
    }

    protected override void OnDisabled()
    {
        Action? action = _disableAction;
        _disableAction = null;
        _isPlaying = false;
        action?.Invoke();
    }

    private void ShowWeapon(WeaponData weapon)
    {
        if (!_rawImage.Exists())
            return;
        _weaponPicture ??= new(_rawImage);
        _weaponPicture.Release();
        if (GameDataConfig.Instance.GetWeaponGeometry(weapon.geometryId) == null)
        {
            Logger.LogError($"[WeaponSkinsRenderer] Weapon {weapon.id.value} missing geometry or an asset");
            return;
        }
        _weaponPicture.ShowItem(weapon.geometryId, Account.Instance.GetSelectedWeaponSkin(weapon.id));
    }

    /// <summary>Counts up the level and spends the shards.</summary>
    private IEnumerator<Wait> Count()
    {
        yield return Wait.Seconds(Pause);
        _audioLevelChangeSound.OrNull()?.Play();
        _level.Value = (int.Parse(_level.Value) + 1).ToString();
        yield return Wait.Seconds(Pause);
        if (_playerShards < _requiredShards || _requiredShards < 1)
            yield break;
        _audioProgressBarSound.OrNull()?.Play();
        for (float passed = 0; passed < CountTime; passed += Clock.Delta)
        {
            ShowShards(_playerShards - (int)(_requiredShards * passed / CountTime));
            yield return Wait.Frame;
        }
        ShowShards(_playerShards - _requiredShards);
        _audioProgressBarSound.OrNull()?.Stop(0.3f);
    }

    private IEnumerator<Wait> Reveal()
    {
        foreach (StatItem row in _stats.StatItems)
        {
            if (!row.Object.IsActive)
                continue;
            Show(row, _audioStatShowUp);
            yield return Wait.Seconds(_statItemDelay);
        }
        CountStats();
        List<AbilityItem> tiles = _abilities.OrNull()?.AbilityItems ?? [];
        for (int i = 0; i < tiles.Count; i++)
        {
            if (tiles[i].Object.IsActive)
            {
                Show(tiles[i], _audioPerkShowUp);
                yield return Wait.Seconds(_statItemDelay);
                foreach (StatItemLevelUp row in tiles[i].StatItems)
                {
                    Show(row, _audioStatShowUp);
                    yield return Wait.Seconds(_statItemDelay);
                }
            }
            if (i == 1)
                yield return Wait.For(ScrollDown());
        }
        _audioButtonShowUp.OrNull()?.Play();
        Finish();
    }

    /// <summary>Counts the stats up to their new values.</summary>
    private void CountStats()
    {
        if (!_areStatsCounted)
            _stats.UpdateStats();
        _areStatsCounted = true;
    }

    /// <summary>The last rows may be below the visible part of the list.</summary>
    private IEnumerator<Wait> ScrollDown()
    {
        if (!_scrollRect.Exists() || _scrollRect.Content.Rect.Height <= _scrollRect.Viewport.Rect.Height)
            yield break;
        for (float left = 1; left > 0; left -= Clock.Delta * ScrollSpeed)
        {
            _scrollRect.Normalized = new(0, left);
            yield return Wait.Frame;
        }
        _scrollRect.Normalized = Vector2.Zero;
    }

    private static void Show(Component part, AudioClipPlayer? sound)
    {
        SetAlpha(part, 1);
        sound.OrNull()?.Play();
    }

    /// <summary>Skips the animation.</summary>
    public void StopAll()
    {
        if (!_isPlaying)
            return;
        StopTasks();
        _audioProgressBarSound.OrNull()?.Stop(0.3f);
        _level.Value = (
            _heroData != null
                ? Account.Instance.GetHeroLevel(_heroData.id)
                : Account.Instance.GetWeaponLevel(_weaponData!.id)
        ).ToString();
        ShowShards(_playerShards - _requiredShards);
        if (_animationEvent.Animation.Exists())
        {
            _animationEvent.Animation.Stop();
            _animationEvent.Animation.Time = _animationEvent.Animation.Length;
        }
        SetArranged(true);
        foreach (Component part in Parts())
            SetAlpha(part, 1);
        CountStats();
        if (_scrollRect.Exists())
            _scrollRect.Normalized = Vector2.Zero;
        Finish();
    }

    private void Finish()
    {
        _isPlaying = false;
        SetClosable(true);
    }

    private void SetClosable(bool can)
    {
        _button.Alpha = can ? 1 : 0;
        _button.Blocks = can;
        // While the animation plays, a click on the list skips it, like a click beside it.
        if (_scrollRect.Exists() && _scrollRect.Object.Get<Image>() is { } ground)
            ground.IsTarget = can;
    }

    /// <summary>Resets everything to the state before the animation.</summary>
    public void HideAll()
    {
        StopTasks();
        MakeInvisible();
        Object.IsActive = false;
    }

    /// <summary>Skips the animation, or closes the view if it has finished.</summary>
    public void Dismiss()
    {
        if (_isPlaying)
            StopAll();
        else
            HideAll();
    }

    /// <summary>Called by the close button.</summary>
    [CalledByContent]
    public void Close()
    {
        if (!_isPlaying)
            HideAll();
    }

    private void MakeInvisible()
    {
        foreach (Component part in Parts())
            SetAlpha(part, 0);
        SetClosable(false);
        if (_scrollRect.Exists())
            _scrollRect.Normalized = Vector2.One;
    }

    private IEnumerable<Component> Parts()
    {
        foreach (StatItem row in _stats.StatItems)
            yield return row;
        foreach (AbilityItem tile in _abilities.OrNull()?.AbilityItems ?? [])
        {
            yield return tile;
            foreach (StatItemLevelUp row in tile.StatItems)
                yield return row;
        }
    }

    private static void SetAlpha(Component part, float alpha) =>
        (part.Object.Get<CanvasGroup>() ?? part.Object.Add<CanvasGroup>()).Alpha = alpha;
}
