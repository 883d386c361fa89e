using Game.UI;

namespace Game.UI2;

/// <summary>The lobby.</summary>
public sealed partial class MainScreen : AbstractScreen2
{
    /// <summary>Where the heroes stand.</summary>
    [Authored]
    private Picture _heroes = null!;

    private RenderTexture? _heroesTexture;

    public override UIScreens GetScreenType() => UIScreens.MainScreen;

    public override void Enable()
    {
        base.Enable();
        if (UIManager.Instance.CharacterRenderer3 is not { } stage)
            return;
        stage.ToggleEnvironmentProps(true);
        Rect size = _heroes.Rect.Rect;
        stage.Init(
            () =>
            {
                stage.PlaceCharacters();
                stage.StartAnimation();
            },
            EAssetGroup.PlayerActiveHeroesUiCharacterRenderers,
            (int)size.Width,
            (int)size.Height,
            Array.ConvertAll(PresetsConfig.Instance.DefaultPresets, Show)
        );
    }

    private static CharacterRenderer.Character? Show(PresetsConfig.DefaultPreset preset) =>
        GameDataConfig.Instance.GetHero(preset.hero) is not { } hero
            ? null
            : new()
            {
                heroId = hero.id,
                heroSkinId = hero.GetDefaultHeroSkin(),
                primaryWeaponId = hero.firstWeapon,
                secondaryWeaponId = hero.secondWeapon,
                firstAbilityId = hero.firstAbility,
                secondAbilityId = hero.secondAbility,
            };

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (isScreenEnabled)
            UIManager.Instance.CharacterRenderer3?.UpdateRenderTexture(_heroes, ref _heroesTexture);
    }
}
