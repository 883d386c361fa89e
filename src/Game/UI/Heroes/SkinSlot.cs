using Game.UI;

namespace Game.UI2;

/// <summary>A card with the picture of an outfit or a paint, and whether it can be had.</summary>
public sealed class SkinSlot : Component
{
    public enum State
    {
        Available,
        Used,
        Locked,
    }

    private const float WeaponFovFactor = 3;

    [Authored]
    private Picture _rawImage = null!;

    [Authored]
    private Text _title = null!;

    [Authored]
    private Text _subtitle = null!;

    [Authored]
    private SceneObject _selected = null!;

    [Authored]
    private SceneObject _locked = null!;

    // A colour and a text key for each state.
    [Authored]
    private Color[] _colors = [];

    [Authored]
    private string[] _states = [];

    private RenderTexture? _renderTexture;

    public void SetState(State state)
    {
        _subtitle.Value = TextsManager.GetText(_states[(int)state]);
        _subtitle.Color = _colors[(int)state];
        _selected.IsActive = state == State.Used;
        _locked.IsActive = state == State.Locked;
    }

    public void SetData(HeroSkinData skin, State state) => Run(Fill(skin.name, state, (width, height) =>
            {
                if (UIManager.Instance.CharacterRenderer2 is not { } renderer)
                    return;
                renderer.ReleaseTexture(_renderTexture);
                Show(
                    renderer.GetCharacterRenderTexture(
                        skin.id,
                        width,
                        height,
                        CharacterRenderer.CameraType.Stand
                    )
                );
            }));

    public void SetData(WeaponSkinData skin, State state) => Run(Fill(skin.name, state, (width, height) =>
            {
                if (
                    UIManager.Instance.WeaponSkinsRenderer is not { } renderer
                    || GameDataConfig.Instance.GetWeapon(skin.weaponId) is not { } weapon
                )
                    return;
                renderer.ReleaseTexture(_renderTexture);
                Show(null);
                renderer.GetWeaponSkinTexture(
                    weapon.geometryId,
                    skin.id,
                    width,
                    height,
                    Show,
                    fovMult: WeaponFovFactor
                );
            }));

    private IEnumerator<Wait> Fill(string name, State state, Action<int, int> draw)
    {
        _title.Value = TextsManager.GetText(name);
        SetState(state);
        _rawImage.IsEnabled = false;
        UiRect slot = Object.Get<UiRect>()!;
        // A new card has no size until it is laid out.
        if (slot.Rect.Width <= 0 || slot.Rect.Height <= 0)
            yield return Wait.Frame;
        _rawImage.IsEnabled = true;
        draw(Math.Max(1, (int)slot.Rect.Width), Math.Max(1, (int)slot.Rect.Height));
    }

    private void Show(RenderTexture? texture) => _rawImage.Texture = _renderTexture = texture;
}
