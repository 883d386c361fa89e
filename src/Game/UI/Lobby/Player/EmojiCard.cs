namespace Game.UI2;

/// <summary>An emoji in the collection.</summary>
public sealed class EmojiCard : Component
{
    [Authored]
    private Image _image = null!;

    [Authored]
    private Button _button = null!;

    [Authored]
    private SceneObject _selected = null!;

    [Authored]
    private SceneObject _inDeck = null!;

    [Authored]
    private SceneObject _locked = null!;

    private Action<EmojiCard>? _callback;

    public EmojiItemData? ItemData { get; set; }

    public bool Selected
    {
        set => _selected.IsActive = value;
    }

    public bool InDeck
    {
        set => _inDeck.IsActive = value;
    }

    public bool Locked
    {
        set => _locked.IsActive = value;
    }

    protected override void OnWake() => _button.Clicked.Add(() => _callback?.Invoke(this));

    public void SetData(EmojiItemData itemData, bool isUnlocked, bool inDeck, Action<EmojiCard>? callback)
    {
        ItemData = itemData;
        _image.Sprite = itemData.icon;
        Selected = false;
        Locked = !isUnlocked;
        InDeck = inDeck;
        _callback = isUnlocked ? callback : null;
    }
}
