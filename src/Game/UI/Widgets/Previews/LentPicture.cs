namespace Game.UI;

/// <summary>A still that a renderer lends to a view, given back before the next one.</summary>
internal sealed class LentPicture(Picture view)
{
    private Action? _release;
    private Image? _icon;

    /// <summary>Pictures of weapons come later; one nobody waits for any more goes straight back.</summary>
    private int _request;

    public void ShowItem(WeaponGeometryId geometry, WeaponSkinId skin = default)
    {
        Release();
        int request = _request;
        if (UIManager.Instance.WeaponSkinsRenderer is not { } renderer || !renderer.Exists())
            return;
        var (width, height) = Size;
        renderer.GetWeaponSkinTexture(geometry, skin, width, height, texture =>
        {
            if (request == _request)
                Take(texture, () => renderer.ReleaseTexture(texture));
            else
                renderer.ReleaseTexture(texture);
        });
    }

    /// <summary>One that has no model shows its icon.</summary>
    public void ShowAbility(AbilityData ability, WeaponSkinId skin = default)
    {
        if (ability.geometryId.value != 0)
        {
            ShowItem(ability.geometryId, skin);
            return;
        }
        Release();
        _icon ??= Assets.Get<Image>("menu/placeholder-icon").Clone(view.Object);
        UI2.Part.Show(_icon, ability.asset.OrNull()?.Icon);
    }

    public void ShowHero(
        CharacterRenderer? renderer,
        HeroSkinId skin,
        CharacterRenderer.CameraType camera,
        bool showWeapon
    )
    {
        Release();
        if (!renderer.Exists())
            return;
        var (width, height) = Size;
        RenderTexture? texture = renderer.GetCharacterRenderTexture(skin, width, height, camera, showWeapon);
        if (texture != null)
            Take(texture, () => renderer.ReleaseTexture(texture));
    }

    public void Release()
    {
        _request++;
        _release?.Invoke();
        _release = null;
        UI2.Part.Show(_icon, null);
        view.Texture = null;
        view.IsEnabled = false;
    }

    private (int, int) Size => ((int)view.Rect.Rect.Width, (int)view.Rect.Rect.Height);

    private void Take(RenderTexture texture, Action release)
    {
        _release = release;
        view.Texture = texture;
        view.IsEnabled = true;
    }
}
