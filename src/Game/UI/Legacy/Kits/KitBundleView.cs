/*
 * Composes the picture of a kit from images and rendered models, as its visual type demands.
 * SetData resets the view, lets the switch place and fill the elements, and last prepares the hero
 * if the type has one. An animated hero is drawn into a texture by OnUpdate, a still one by a
 * thumbnail. The CharacterRenderer comes from the caller and is held only until Disable, which
 * also releases the textures.
 */
namespace Game.UI;

/// <summary>Shows the contents of a kit as one composed image.</summary>
public sealed class KitBundleView : Component
{
    /// <summary>Position of an element on its own, and next to others.</summary>
    public sealed class Spot
    {
        public Vector2 normal;
        public Vector2 offset;
    }

    [Authored]
    private UiRect _root = null!;

    [Authored]
    private Image _avatarImage = null!;

    [Authored]
    private Image _kitBaseImage = null!;

    [Authored]
    private Image _kitContentImage = null!;

    [Authored]
    private SkinView _skinView = null!;

    /// <summary>
    /// Used for the animated hero; InitHero turns it on, and a release turns it off.
    /// </summary>
    [Authored]
    private Picture _heroViewDynamic = null!;

    [Authored]
    private Picture _heroViewStatic = null!;

    [Authored]
    private Picture _weaponView = null!;

    [Authored]
    private Picture _abilityView = null!;

    [Authored]
    private SceneObject _heroUpgradeRoot = null!;

    [Authored]
    private Picture _upgradeHeroView = null!;

    [Authored]
    private Text _upgradeHeroName = null!;

    [Authored]
    private Spot _kitPosition = new();

    /// <summary>
    /// Holds sizes, not positions: normal in bundles and founder's kits, offset for the kit images
    /// of the other types.
    /// </summary>
    [Authored]
    private Spot _kitSize = new();

    [Authored]
    private Spot _heroPosition = new();

    [Authored]
    private Spot _weaponPosition = new();

    [Authored]
    private Spot _abilityPosition = new();

    /// <summary>Position in a founder's kit, and next to a weapon.</summary>
    [Authored]
    private Spot _avatarPosition = new();

    /// <summary>
    /// Created by the first ResetAll and then kept, so the methods that run after it in SetData can
    /// rely on them.
    /// </summary>
    private ModelThumbnail? _hero,
        _weapon,
        _ability,
        _upgradeHero;
    /// <summary>
    /// Null after Disable, which makes OnUpdate do nothing.
    /// </summary>
    private KitData? _data;
    private CharacterRenderer? _characterRenderer;
    private RenderTexture? _dynamicTexture;
    private AssetLoadContext? _assetContext;
    private bool _dynamic;

    public UiRect Root => _root;

    /// <summary>
    /// These types also need a renderer and a known hero skin, or InitHero shows no hero.
    /// </summary>
    private static bool HasHero(KitData kit) =>
        kit.visualType
            is KitData.VisualType.Hero
                or KitData.VisualType.BundleOperatorWeaponAbility
                or KitData.VisualType.BundleOperatorKit
                or KitData.VisualType.Founder
                or KitData.VisualType.BundleOperatorWeaponAvatar;

    /// <summary>True for shards of a known hero.</summary>
    internal static bool IsForOneHero(KitData kit) =>
        kit.visualType == KitData.VisualType.HeroUpgradeShards
        && GameDataConfig.Instance.GetHero(kit.heroId) != null;

    /// <param name="dynamic">Animates the hero; the owner then calls <see cref="OnUpdate"/> each frame.</param>
    public void SetData(KitData data, CharacterRenderer? characterRenderer, bool dynamic)
    {
        // Must come first: the cases below turn on and move only what their type needs, and count
        // on the rest being hidden and in its normal place.
        ResetAll();
        (_data, _characterRenderer, _dynamic) = (data, characterRenderer, dynamic);
        // With a content image, weapon and ability move to their offset places beside it.
        bool isBeside = data.kitContentSprite.Exists();
        switch (data.visualType)
        {
            case KitData.VisualType.Hero:
                Place(_heroViewDynamic, _heroPosition.offset);
                Place(_heroViewStatic, _heroPosition.offset);
                break;
            // Has to stand before the plain HeroUpgradeShards case: shards of an unknown hero fail
            // the condition and are drawn as a kit image there.
            case KitData.VisualType.HeroUpgradeShards when IsForOneHero(data):
                ShowUpgradeHero(data.heroId);
                break;
            case KitData.VisualType.Kit or KitData.VisualType.CurrencyKit:
            case KitData.VisualType.HeroUpgradeShards:
                ShowKit(data, false);
                break;
            case KitData.VisualType.BundleOperatorWeaponAbility:
                ShowKit(data, true);
                PlaceThings(isBeside);
                ShowWeapon(data);
                if (AbilitiesConfig.Instance.GetAbility(data.abilityId) is { } ability)
                    _ability!.ShowAbility(ability, data.weaponSkinId);
                break;
            case KitData.VisualType.BundleOperatorKit:
                ShowKit(data, true);
                break;
            case KitData.VisualType.Founder:
                ShowKit(data, true);
                ShowSkin(data);
                ShowAvatar(data, _avatarPosition.normal);
                break;
            case KitData.VisualType.Starter:
                ShowKit(data, false);
                ShowSkin(data);
                break;
            case KitData.VisualType.BundleOperatorWeaponAvatar:
                ShowKit(data, true);
                PlaceThings(isBeside);
                ShowWeapon(data);
                ShowAvatar(data, _avatarPosition.offset);
                break;
        }
        if (HasHero(data))
            InitHero(data);
    }

    /// <summary>
    /// Does nothing for a still hero, after Disable or for a type without a hero.
    /// </summary>
    public void OnUpdate()
    {
        if (_dynamic && _data != null && HasHero(_data))
            _characterRenderer.OrNull()?.UpdateRenderTexture(_heroViewDynamic, ref _dynamicTexture);
    }

    /// <summary>
    /// Can be called repeatedly, and before any SetData. The renderer is switched off only in
    /// dynamic mode, as a still hero never starts its animation from here.
    /// </summary>
    public void Disable()
    {
        ReleaseRenderTextures();
        if (_dynamic)
            _characterRenderer.OrNull()?.Disable();
        // When this view is destroyed, another one may already use the renderer.
        _characterRenderer = null;
        _data = null;
    }

    private void ResetAll()
    {
        _hero ??= new(_heroViewStatic);
        _weapon ??= new(_weaponView);
        _ability ??= new(_abilityView);
        _upgradeHero ??= new(_upgradeHeroView);
        ReleaseRenderTextures();
        _avatarImage.IsEnabled = _kitBaseImage.IsEnabled = _kitContentImage.IsEnabled = false;
        _skinView.Object.IsActive = _heroUpgradeRoot.IsActive = false;
        PlaceThings(false);
        Place(_heroViewDynamic, _heroPosition.normal);
        Place(_heroViewStatic, _heroPosition.normal);
    }

    private void ReleaseRenderTextures()
    {
        _hero?.Release();
        _weapon?.Release();
        _ability?.Release();
        _upgradeHero?.Release();
        _heroViewDynamic.IsEnabled = false;
        // Only the reference is dropped here; the next OnUpdate in dynamic mode hands the renderer
        // a null to start from.
        _heroViewDynamic.Texture = _dynamicTexture = null;
    }

    protected override void OnDestroyed() => Disable();

    private static void Place(Graphic graphic, Vector2 position) => graphic.Rect.AnchoredPosition = position;

    private void PlaceThings(bool isBeside)
    {
        Place(_weaponView, isBeside ? _weaponPosition.offset : _weaponPosition.normal);
        Place(_abilityView, isBeside ? _abilityPosition.offset : _abilityPosition.normal);
    }

    /// <summary>
    /// Shows the base and content images, each hidden if it has no sprite. The standard flag picks
    /// the normal size and place; without it both use the offset ones, as for a kit shown without a
    /// hero.
    /// </summary>
    private void ShowKit(KitData kit, bool standard)
    {
        Show(_kitBaseImage, kit.kitBaseSprite);
        Show(_kitContentImage, kit.kitContentSprite);

        void Show(Image image, Sprite? sprite)
        {
            image.Sprite = sprite;
            image.IsEnabled = sprite.Exists();
            image.Rect.Size = standard ? _kitSize.normal : _kitSize.offset;
            Place(image, standard ? _kitPosition.normal : _kitPosition.offset);
        }
    }

    private void ShowSkin(KitData kit) =>
        _skinView.SetData(GameDataConfig.Instance.GetWeaponSkin(kit.skinId), kit.randomSkin);

    private void ShowAvatar(KitData kit, Vector2 position)
    {
        // A default id means no avatar and isn't looked up; an unknown one gives null too, and the
        // image stays off.
        _avatarImage.Sprite =
            kit.avatarId == default ? null : AvatarConfig.Instance.GetAvatar(kit.avatarId)?.Icon;
        _avatarImage.IsEnabled = _avatarImage.Sprite.Exists();
        Place(_avatarImage, position);
    }

    private void ShowWeapon(KitData kit)
    {
        if (GameDataConfig.Instance.GetWeapon(kit.weaponId) is { } weapon)
            _weapon!.ShowItem(weapon.geometryId, kit.weaponSkinId);
    }

    private void ShowUpgradeHero(HeroId id)
    {
        if (GameDataConfig.Instance.GetHero(id) is not { } hero)
            return;
        _heroUpgradeRoot.IsActive = true;
        _upgradeHeroName.Value = TextsManager.GetText(hero.name);
        // The portrait wears the skin selected on the account, not one from the kit.
        _upgradeHero!.ShowHero(
            _characterRenderer,
            Account.Instance.GetSelectedHeroSkin(id),
            CharacterRenderer.CameraType.Portrait,
            true
        );
    }

    /// <summary>
    /// Shows the kit's hero, still or animated. Without a renderer or a known skin it returns, and
    /// the hero views keep the state from ResetAll.
    /// </summary>
    private void InitHero(KitData kit)
    {
        const int OwnStand = 1;
        if (
            !_characterRenderer.Exists()
            || GameDataConfig.Instance.GetHeroSkin(kit.heroSkinId) is not { } skin
        )
            return;
        if (!_dynamic)
        {
            _hero!.ShowHero(_characterRenderer, skin.id, CharacterRenderer.CameraType.Stand, false);
            return;
        }
        // One context is kept per view; unloading it first drops the assets of the last hero
        // before the next are loaded.
        if (_assetContext == null)
            _assetContext = AssetManager.Instance.CreateTrackingContextForObject(this);
        else
            _assetContext.UnloadLoadedAssets();
        // The callback keeps this local, because Disable sets the field to null and may run before
        // it.
        CharacterRenderer renderer = _characterRenderer;
        Rect size = _heroViewDynamic.Rect.Rect;
        _heroViewDynamic.IsEnabled = true;
        renderer.Init(
            () =>
            {
                renderer.PlaceCharacters([0], OwnStand);
                renderer.StartAnimation(true, kit.showSpecialAnimation);
            },
            EAssetGroup.IntermediateMenuUiCharacterRenderers,
            (int)size.Width,
            (int)size.Height,
            [
                new()
                {
                    // These weapons come from the hero skin; the kit's own weapon is drawn
                    // separately by ShowWeapon.
                    heroId = skin.heroId,
                    heroSkinId = skin.id,
                    primaryWeaponId = skin.primaryWeaponId,
                    primaryWeaponSkinId = skin.primaryWeaponSkinId,
                    secondaryWeaponId = skin.secondaryWeaponId,
                    secondaryWeaponSkinId = skin.secondaryWeaponSkinId,
                },
            ],
            kit.showSpecialAnimation,
            startAnimationIndex: kit.showSpecialAnimation ? 0 : -1,
            context: _assetContext
        );
    }
}
