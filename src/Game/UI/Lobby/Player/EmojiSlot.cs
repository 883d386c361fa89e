namespace Game.UI2;

/// <summary>A slot of the emoji wheel that is available in battle.</summary>
public sealed class EmojiSlot : Component
{
    [Authored]
    private Image _image = null!;

    [Authored]
    private Button _button = null!;

    [Authored]
    private SceneObject _selected = null!;

    /// <summary>Shown while the slot is empty.</summary>
    [Authored]
    private SceneObject? _free;

    private Action<EmojiSlot>? _callback;

    public EmojiItemData? ItemData { get; set; }
    public bool IsEmpty => ItemData == null;

    public bool Selected
    {
        set => _selected.IsActive = value;
    }

    protected override void OnWake() => _button.Clicked.Add(() => _callback?.Invoke(this));

    /// <param name="callback">Null keeps the previous one.</param>
    public void SetData(EmojiItemData? itemData, Action<EmojiSlot>? callback = null)
    {
        ItemData = itemData;
        _image.Sprite = itemData?.icon;
        _image.Object.IsActive = itemData != null;
        UiElements.Show(_free, itemData == null);
        Selected = false;
        _callback = callback ?? _callback;
    }
}
