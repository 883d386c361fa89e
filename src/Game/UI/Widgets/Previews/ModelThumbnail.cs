namespace Game.UI;

/// <summary>
/// Shows a hero, weapon or ability that a preview renderer has rendered once into a texture, and returns the texture to
/// that renderer when another one is shown.
/// </summary>
internal sealed class ModelThumbnail(Picture view)
{
    private Action? _release;
    private Image? _icon;

    /// <summary>Number of the latest request: textures that arrive for an earlier one are released at once.</summary>
    private int _request;

    /// <param name="size">Of the texture, in canvas units; by default that of the view.</param>
    /// <param name="fovMult">Factor for the camera's field of view; a larger one shows the model smaller.</param>
    public void ShowItem(
        WeaponGeometryId geometry,
        WeaponSkinId skin = default,
        Vector2? size = null,
        float fovMult = 1
    )
    {
        Release();
        int request = _request;
        if (UIManager.Instance.WeaponSkinsRenderer is not { } renderer || !renderer.Exists())
            return;
        (int width, int height) = GetSize(size);
        renderer.GetWeaponSkinTexture(
            geometry,
            skin,
            width,
            height,
            texture =>
            {
                if (request == _request)
                    Take(texture, () => renderer.ReleaseTexture(texture));
                else
                    renderer.ReleaseTexture(texture);
            },
            fovMult: fovMult
        );
    }

    /// <summary>Replaces the view's own texture once the new one has been rendered, so that the view is never empty.</summary>
    public static void ReplaceItem(
        Picture view,
        WeaponGeometryId geometry,
        WeaponSkinId skin = default,
        float fovMult = 1,
        bool altPerspective = false
    )
    {
        if (UIManager.Instance.WeaponSkinsRenderer is not { } renderer)
            return;
        Vector2 size = view.Rect.Rect.Size;
        renderer.GetWeaponSkinTexture(
            geometry,
            skin,
            (int)size.X,
            (int)size.Y,
            texture =>
            {
                renderer.ReleaseTexture(view.Exists() ? view.Texture as RenderTexture : texture);
                if (view.Exists())
                    view.Texture = texture;
            },
            fovMult: fovMult,
            altPerspective: altPerspective
        );
    }

    /// <summary>Shows the ability's model, or its icon if it has none.</summary>
    public void ShowAbility(AbilityData ability, WeaponSkinId skin = default)
    {
        if (ability.geometryId.value != 0)
        {
            ShowItem(ability.geometryId, skin);
            return;
        }
        Release();
        _icon ??= Assets.Get<Image>("menu/placeholder-icon").Clone(view.Object);
        UiElements.Show(_icon, ability.asset.OrNull()?.Icon);
    }

    public void ShowHero(
        CharacterRenderer? renderer,
        HeroSkinId skin,
        CharacterRenderer.CameraType camera,
        bool showWeapon = false,
        Vector2? size = null
    )
    {
        Release();
        if (!renderer.Exists())
            return;
        (int width, int height) = GetSize(size);
        RenderTexture? texture = renderer.GetCharacterRenderTexture(skin, width, height, camera, showWeapon);
        if (texture != null)
            Take(texture, () => renderer.ReleaseTexture(texture));
    }

    public void Release()
    {
        _request++;
        _release?.Invoke();
        _release = null;
        UiElements.Show(_icon, null);
        view.Texture = null;
        view.IsEnabled = false;
    }

    private (int, int) GetSize(Vector2? size) =>
        size is { } given
            ? ((int)given.X, (int)given.Y)
            : ((int)view.Rect.Rect.Width, (int)view.Rect.Rect.Height);

    private void Take(RenderTexture texture, Action release)
    {
        _release = release;
        view.Texture = texture;
        view.IsEnabled = true;
    }
}
