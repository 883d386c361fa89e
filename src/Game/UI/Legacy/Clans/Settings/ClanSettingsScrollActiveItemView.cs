namespace Game.UI;

/// <summary>Something to choose: a country, a flag, an emblem.</summary>
public sealed class ClanSettingsScrollActiveItemView : OlderRow<ClanSettingsScrollActiveItemView.ItemData>
{
    public sealed class ItemData
    {
        public string name = "";
        public Sprite? picture;
        public bool isChosen;
        public required Action choose;
    }

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Image _image = null!;

    [Authored]
    private SceneObject _checkmark = null!;

    protected override void Fill(ItemData data)
    {
        _nameLabel.Value = data.name;
        ClanTexts.Mark(data.isChosen, [_nameLabel]);
        _checkmark.IsActive = data.isChosen;
        ViewTools.ShowSprite(_image, data.picture);
    }

    protected override void OnClick()
    {
        if (!UIManager.Instance.IsBusy)
            (Data as ItemData)?.choose();
    }
}
