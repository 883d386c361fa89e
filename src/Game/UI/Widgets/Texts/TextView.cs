namespace Game.UI2;

/// <summary>An entry that is one text.</summary>
public sealed class TextView : Component
{
    [Authored]
    private Text _text = null!;

    public void SetData(string text) => _text.Value = text;
}
