/*
 * Fills one card with a hero, a hero skin, a weapon skin or a hat. SetHeroData handles heroes with
 * their level and shards, while the three other data setters store their data and share Show. Each
 * path stores its data before it calls SetColor, which takes the rarity from there, and replaces
 * _callback, which the button's handler invokes. Filling a card also resets the preset mark and
 * the colours, so SetSelected and SetLocked belong after it.
 */
namespace Game.UI2;

/// <summary>A hero with class, level and progress, and the respawn timer during a battle.</summary>
public sealed partial class HeroCard : Component
{
    [Authored]
    private Button? _button;

    [Authored]
    private SceneObject _heroNameRoot = null!;

    [Authored]
    private Text _heroName = null!;

    /// <summary>Uses a font that has accented letters.</summary>
    [Authored]
    private Text? _heroNameSpecial;

    [Authored]
    private Image _class = null!;

    [Authored]
    private Image? _classBack;

    [Authored]
    private Text _level = null!;

    [Authored]
    private Image? _levelFrame;

    [Authored]
    private Image _heroPortrait = null!;

    /// <summary>Shown only behind hats.</summary>
    [Authored]
    private Image? _portraitBackground;

    /// <summary>Desaturates heroes that can't be selected.</summary>
    [Authored]
    private Material? _greyscaleMaterial;

    [Authored]
    private Image? _frame;

    [Authored]
    private Image? _border;

    [Authored]
    private Color _defaultFrameColor = Color.White;

    [Authored]
    private SceneObject? _progressRoot;

    [Authored]
    private ShardSlider? _shardSlider;

    /// <summary>Covers the other progress bar when there are enough shards.</summary>
    [Authored]
    private ShardSlider? _shardSliderOrange;

    [Authored]
    private Text? _respawnTime;

    [Authored]
    private Image? _respawnFill;

    [Authored]
    private Text? _cooldown;

    [Authored]
    private Image? _cooldownBack;

    [Authored]
    private SceneObject? _InCommandConditional;

    [Authored]
    private SceneObject? _selectionFrame;

    [Authored]
    private Image[] _selectors = [];

    [Authored]
    private Image[] _disableWithSelectors = [];

    [Authored]
    private SceneObject? _contextRoot;

    /// <summary>Shown if the hero is locked.</summary>
    [Authored]
    private SceneObject? _lock;

    /// <summary>Shown if the hero is locked and has enough shards.</summary>
    [Authored]
    private SceneObject? _hire;

    private Action<HeroCard>? _callback;

    public HeroData? HeroData { get; set; }
    public HeroSkinData? HeroSkinData { get; set; }
    public WeaponSkinData? HeroWeaponSkinData { get; set; }
    public VanityItemData? VanityItemData { get; set; }
    /// <summary>
    /// Set by ShowShards alone, so it stays false on a card that has shown only skins or hats.
    /// </summary>
    public bool UpgradeAvailable { get; private set; }
    public Color DefaultFrameColor => _defaultFrameColor;
    public SceneObject? ContextRoot => _contextRoot;

    /// <summary>
    /// The handler reads _callback at the moment of the click, so replacing the callback needs no
    /// new handler, and null makes a click do nothing.
    /// </summary>
    protected override void OnWake() => _button.OrNull()?.Clicked.Add(() => _callback?.Invoke(this));

    public HeroCard SetHeroData(HeroData data, Action<HeroCard>? callback, bool active, bool showProgressBar)
    {
        SetSelected(false);
        _callback = callback;
        HeroData = data;
        // A class value of 0 or below hides the icon.
        _class.Object.IsActive = data.heroClass.value > 0;
        _class.Sprite = GameDataConfig.Instance.GetClassIcon(data.heroClass.value);
        _heroNameRoot.IsActive = true;
        _heroName.Value = TextsManager.GetText(data.name).ToUpperInvariant();
        int level = Account.Instance.GetHeroLevel(data.id);
        // Level 0 leaves the text blank, and the level frame is hidden with it.
        _level.Value = level < 1 ? "" : level.ToString();
        UiElements.Show(_levelFrame, level > 0);
        // Stored even without a timer text because UpdateRespawnCardStatus uses it as the number
        // for a hero without added time. The cast drops the fraction, so 7.5 becomes 7.
        cooldown = (int)data.GetHeroRespawnCooldown(level);
        if (_cooldown.Exists())
        {
            if (_cooldownBack.Exists())
                _cooldownBack.Color = Color.White;
            _cooldown.Value = cooldown.ToString();
            UiElements.Write(_respawnTime, "");
        }
        if (_button.Exists())
            _button.Object.Name = $"CollectionHeroId_{data.id.value}";
        SetGrey(!active);
        // Reads the rarity from HeroData, so the assignment above has to come first.
        SetColor(active);
        // With 5 upgrades the progress can show up to level 4 and is hidden from level 5.
        if (_progressRoot.Exists())
            _progressRoot.IsActive = showProgressBar && active && level < data.upgrades.Length;
        ShowShards(data, level, active);
        Sprite? portrait = Upgrades.Portrait(data);
        _heroPortrait.Object.IsActive = true;
        // A missing portrait keeps the sprite that is already there.
        if (portrait.Exists())
            _heroPortrait.Sprite = portrait;
        return this;
    }

    private void ShowShards(HeroData data, int level, bool active)
    {
        // A hero without upgrades leaves the sliders, the two marks and UpgradeAvailable as they
        // were.
        if (data.upgrades.Length == 0)
            return;
        int required = Upgrades.Next(data, level).requiredShards;
        int shards = Account.Instance.GetHeroShards(data.id);
        // A locked hero doesn't count as upgradable but gets one of the two marks below: with 20
        // shards required, 20 show the hire mark and 19 the lock. An active hero shows neither.
        UpgradeAvailable = active && shards >= required && level < data.upgrades.Length;
        UiElements.Show(_hire, !active && shards >= required);
        UiElements.Show(_lock, !active && shards < required);
        Fill(_shardSlider);
        Fill(_shardSliderOrange);
        if (_shardSliderOrange.Exists())
            _shardSliderOrange.Object.IsActive = UpgradeAvailable;

        void Fill(ShardSlider? slider)
        {
            if (slider.Exists())
                (slider.maxValue, slider.value) = (required, shards);
        }
    }

    /// <summary>
    /// Only a lowercase é selects the special font here, whereas weapon skins and hats also check
    /// for É and ê.
    /// </summary>
    public HeroCard SetSkinData(HeroSkinData data, Action<HeroCard>? callback, bool active)
    {
        HeroSkinData = data;
        return Show(data.name, data.sprite, callback, active, "é", false);
    }

    public HeroCard SetWeaponSkinData(WeaponSkinData data, Action<HeroCard>? callback, bool active)
    {
        HeroWeaponSkinData = data;
        return Show(data.name, data.sprite, callback, active, "éÉê", false);
    }

    /// <summary>
    /// The last argument makes Show bring in the background behind the portrait and grey it
    /// together with the hat.
    /// </summary>
    public HeroCard SetVanityItemData(VanityItemData data, Action<HeroCard>? callback, bool active)
    {
        VanityItemData = data;
        return Show(data.name, data.sprite, callback, active, "éÉê", true);
    }

    /// <summary>
    /// The caller must have stored its data property already, because SetColor reads the rarity
    /// from it. The accents are the characters that call for the special text.
    /// </summary>
    private HeroCard Show(
        string nameKey,
        Sprite? picture,
        Action<HeroCard>? callback,
        bool active,
        string accents,
        bool isHat
    )
    {
        // An inactive card can't be clicked here, whereas SetHeroData leaves the button's state
        // alone.
        if (_button.Exists())
            _button.IsInteractable = active;
        UiElements.Show(_lock, !active);
        SetSelected(false);
        _callback = callback;
        _heroNameRoot.IsActive = true;
        // An empty key keeps the previous name and the choice between the two texts.
        if (nameKey != "")
        {
            string name = TextsManager.GetText(nameKey);
            // Tested before the change to upper case, which would turn é into É and miss a list
            // that holds only é. "Café" thus appears as "CAFÉ" in the special text, and the normal
            // text is hidden. Without a special text the normal one is shown for any name.
            bool isSpecial = _heroNameSpecial.Exists() && name.AsSpan().ContainsAny(accents);
            _heroName.Value = name.ToUpperInvariant();
            _heroName.Object.IsActive = !isSpecial;
            if (_heroNameSpecial.Exists())
            {
                _heroNameSpecial.Object.IsActive = isSpecial;
                _heroNameSpecial.Value = _heroName.Value;
            }
        }
        // Without a picture the previous portrait stays and a warning is logged.
        if (picture.Exists())
        {
            _heroPortrait.Object.IsActive = true;
            _heroPortrait.Sprite = picture;
            if (isHat && _portraitBackground.Exists())
                _portraitBackground.Object.IsActive = true;
        }
        else
            Logger.LogWarning("Please assign sprite for the skin!");
        SetGrey(!active);
        // SetGrey changes only the portrait, so the background of a hat gets its material
        // separately.
        if (isHat && _portraitBackground.Exists())
            _portraitBackground.Material = active ? null : _greyscaleMaterial;
        SetColor(active);
        return this;
    }

    /// <summary>
    /// Without an assigned greyscale material both cases give null, so locked and active portraits
    /// look the same.
    /// </summary>
    private void SetGrey(bool isGrey) => _heroPortrait.Material = isGrey ? _greyscaleMaterial : null;

    /// <summary>Applies the colour of the rarity, or a neutral one if the hero can't be selected.</summary>
    private void SetColor(bool active)
    {
        // Clear remains only for an active card that has no data with a rarity.
        Color frame = Color.Clear,
            text = Color.Clear;
        // The first one present wins, in the order hero, hero skin, weapon skin, hat.
        if (
            (
                HeroData?.rarity
                ?? HeroSkinData?.rarity
                ?? HeroWeaponSkinData?.rarity
                ?? VanityItemData?.rarity
            ) is
            { } rarity
        )
        {
            UIConfig.RarityColorSet colors = UIConfig.Instance.GetRarityColorSet(rarity);
            (frame, text) = (colors.color, colors.textColor);
        }
        // Comes after the rarity so that it overrides both colours, and the name and the frames
        // turn neutral together.
        if (!active)
            frame = text = _defaultFrameColor;
        Paint(_heroName, text);
        Paint(_heroNameSpecial, text);
        Paint(_frame, frame);
        Paint(_classBack, frame);
        Paint(_border, frame);
        Paint(_levelFrame, frame);

        static void Paint(Graphic? graphic, Color color)
        {
            if (graphic.Exists())
                graphic.Color = color;
        }
    }

    /// <summary>Marks a hero who is in a preset.</summary>
    public HeroCard SetSelected(bool selected)
    {
        if (_InCommandConditional.Exists())
            _InCommandConditional.IsActive = selected;
        return this;
    }

    public HeroCard SetCallback(Action<HeroCard>? callback)
    {
        _callback = callback;
        return this;
    }

    /// <summary>
    /// Makes a filled card unclickable and neutral without touching the lock mark. SetHeroData sets
    /// the material and colours anew, so a call before it would lose them.
    /// </summary>
    public HeroCard SetLocked()
    {
        if (_button.Exists())
            _button.IsInteractable = false;
        SetGrey(true);
        SetColor(false);
        return this;
    }

    /// <summary>
    /// Supports two layouts. With both image arrays filled, the selectors and the images they
    /// replace are switched in opposite ways, and _selectionFrame isn't touched. If either array is
    /// empty, only _selectionFrame is switched.
    /// </summary>
    public HeroCard SetFrame(bool value)
    {
        if (_selectors.Length == 0 || _disableWithSelectors.Length == 0)
        {
            if (_selectionFrame.Exists())
                _selectionFrame.IsActive = value;
            return this;
        }
        SetSelectors(value);
        foreach (Image image in _disableWithSelectors)
            image.Object.IsActive = !value;
        return this;
    }

    /// <summary>
    /// Switches the selectors alone; SetFrame is the one that also hides the images they replace.
    /// </summary>
    public void SetSelectors(bool value)
    {
        foreach (Image image in _selectors)
            image.Object.IsActive = value;
    }
}
