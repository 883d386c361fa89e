using Game.UI;

namespace Game.UI2;

/// <summary>Previews the heroes of the player's presets. Their models are reloaded only if the presets have changed.</summary>
/// <param name="fillsScreen">The image fills the window, whatever its aspect ratio.</param>
internal sealed class PresetPreview(bool fillsScreen = false)
{
    private readonly record struct Look(HeroId Hero, HeroSkinId Skin, VanityItemId Hat);

    private Look[] _last = [];
    private RenderTexture? _texture;

    public void Forget() => _last = [];

    /// <summary>Shows what has changed in the account. Models are only reloaded for other heroes, skins or hats.</summary>
    /// <param name="ready">Called when the heroes are visible.</param>
    public void Refresh(CharacterRenderer stage, Picture view, Action? ready = null)
    {
        if (HasChanged())
            Show(stage, view, true, ready);
        else
            stage.UpdatePlayerAccountWeaponSkins();
    }

    /// <param name="force">Reloads the models in any case.</param>
    /// <param name="ready">Called when the heroes are visible.</param>
    public void Show(CharacterRenderer stage, Picture view, bool force, Action? ready = null)
    {
        if (!HasChanged() && !force)
        {
            Place();
            return;
        }
        stage.CircleAngle = 0;
        Rect size = view.Rect.Rect;
        stage.Init(
            () =>
            {
                ready?.Invoke();
                Place();
                Update(stage, view);
            },
            EAssetGroup.PlayerActiveHeroesUiCharacterRenderers,
            (int)size.Width,
            (int)size.Height,
            [.. Enumerable.Range(0, _last.Length).Select(Describe)]
        );
        Update(stage, view);

        void Place()
        {
            stage.PlaceCharacters();
            stage.StartAnimation();
        }
    }

    public void Update(CharacterRenderer stage, Picture view) =>
        stage.UpdateRenderTexture(view, ref _texture, fillsScreen);

    private bool HasChanged()
    {
        Account account = Account.Instance;
        Look[] now =
        [
            .. Enumerable
                .Range(0, account.Presets.Count)
                .Select(account.GetPresetHero)
                .Select(hero => new Look(
                    hero,
                    account.GetSelectedHeroSkin(hero),
                    account.GetHeroVanity_Hat(hero)
                )),
        ];
        bool hasChanged = !now.AsSpan().SequenceEqual(_last);
        _last = now;
        return hasChanged;
    }

    private CharacterRenderer.Character Describe(int index)
    {
        Account account = Account.Instance;
        WeaponId first = account.GetPresetPrimaryWeapon(index),
            second = account.GetPresetSecondaryWeapon(index);
        return new()
        {
            heroId = _last[index].Hero,
            heroSkinId = _last[index].Skin,
            hatSkinId = _last[index].Hat,
            primaryWeaponId = first,
            primaryWeaponSkinId = account.GetSelectedWeaponSkin(first),
            secondaryWeaponId = second,
            secondaryWeaponSkinId = account.GetSelectedWeaponSkin(second),
            firstAbilityId = account.GetPresetFirstAbility(index),
            secondAbilityId = account.GetPresetSecondAbility(index),
        };
    }
}
