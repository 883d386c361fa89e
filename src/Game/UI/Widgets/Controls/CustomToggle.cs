namespace Game.UI;

/// <summary>A toggle with separate layouts for on and off. The owner of a group switches the others off.</summary>
public sealed class CustomToggle : Component
{
    [Authored]
    private FadeGroup _enabledGraphics = null!;

    [Authored]
    private FadeGroup _disabledGraphics = null!;

    /// <summary>A click can only switch it on.</summary>
    [Authored]
    private bool _canSetActiveOnlyWhenIsOff = true;

    [Authored]
    private bool _isOn;

    public event Action<bool>? onValueChanged;

    public Button Button { get; set; } = null!;
    public bool IsOn => _isOn;

    public bool Interactable
    {
        get => Button.IsInteractable;
        set => Button.IsInteractable = value;
    }

    protected override void OnWake()
    {
        Button = Object.Get<Button>()!;
        Button.Clicked.Add(OnClick);
        SetActive(_isOn, false);
    }

    public void SetActive(bool value, bool immediately)
    {
        bool isSame = value == _isOn;
        _enabledGraphics.SetActive(value, immediately || isSame, false);
        _disabledGraphics.SetActive(!value, immediately || isSame, false);
        if (isSame)
            return;
        _isOn = value;
        onValueChanged?.Invoke(value);
    }

    private void OnClick()
    {
        if (!_canSetActiveOnlyWhenIsOff || !_isOn)
            SetActive(!_isOn, false);
    }
}
