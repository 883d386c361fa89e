namespace Game.UI2;

/// <summary>A list item that consists of one text.</summary>
public sealed class TextView : Component
{
    [Authored]
    private Text _text = null!;

    public void SetData(string text) => _text.Value = text;
}
