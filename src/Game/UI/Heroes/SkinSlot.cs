using Game.UI;

namespace Game.UI2;

/// <summary>A card with a preview of a hero or weapon skin and its state.</summary>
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

    private ModelThumbnail? _thumbnail;
    private ModelThumbnail Thumbnail => _thumbnail ??= new(_rawImage);

    public void SetState(State state)
    {
        _subtitle.Value = TextsManager.GetText(_states[(int)state]);
        _subtitle.Color = _colors[(int)state];
        _selected.IsActive = state == State.Used;
        _locked.IsActive = state == State.Locked;
    }

    public void SetData(HeroSkinData skin, State state) =>
        Run(
            Fill(skin.name, state, size =>
                Thumbnail.ShowHero(
                    UIManager.Instance.CharacterRenderer2,
                    skin.id,
                    CharacterRenderer.CameraType.Stand,
                    size: size
                )
            )
        );

    public void SetData(WeaponSkinData skin, State state) => Run(Fill(skin.name, state, size =>
            {
                if (GameDataConfig.Instance.GetWeapon(skin.weaponId) is { } weapon)
                    Thumbnail.ShowItem(weapon.geometryId, skin.id, size, WeaponFovFactor);
            }));

    private IEnumerator<Wait> Fill(string name, State state, Action<Vector2> render)
    {
        _title.Value = TextsManager.GetText(name);
        SetState(state);
        _rawImage.IsEnabled = false;
        UiRect slot = Object.Get<UiRect>()!;
        // The size of a new card is 0 until its first layout.
        if (slot.Rect.Width <= 0 || slot.Rect.Height <= 0)
            yield return Wait.Frame;
        render(Vector2.Max(Vector2.One, slot.Rect.Size));
    }
}
