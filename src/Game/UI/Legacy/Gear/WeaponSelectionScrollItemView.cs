namespace Game.UI;

/// <summary>A weapon for a set.</summary>
public sealed class WeaponSelectionScrollItemView : LoadoutCustomizationScreenItemView
{
    public sealed class WeaponSelectionScrollItemData
    {
        public required WeaponData weaponData;
        public bool alreadySelected;
        public string presetName = "";
    }

    [Authored]
    private Picture _weaponView = null!;

    private LentPicture _picture = null!;
    private WeaponSelectionScrollItemData? _data;

    public override object? Data
    {
        get => _data;
        set
        {
            _data = value as WeaponSelectionScrollItemData;
            if (_data == null)
                return;
            UIConfig config = UIConfig.Instance;
            Mark(
                _data.alreadySelected ? GetUsedIn(_data.presetName) : null,
                _data.alreadySelected ? config.redColor
                    : _data.weaponData.isPremium ? config.goldColor
                    : config.whiteColor
            );
            OnCanvasEnabled();
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        _picture = new(_weaponView);
    }

    protected override void OnDestroyed() => _picture?.Release();

    protected override void OnCanvasEnabled()
    {
        if (_data is { weaponData: var weapon })
            _picture.ShowItem(weapon.geometryId, Account.Instance.GetSelectedWeaponSkin(weapon.id));
    }

    protected override void OnCanvasDisabled() => _picture.Release();
}
