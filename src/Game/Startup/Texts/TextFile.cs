namespace Game;

/// <summary>All texts of one language by key, as translators edit them.</summary>
[Folder("texts")]
public sealed class TextFile : Asset
{
    public TextsManager.Language language;
    public Dictionary<string, string> texts = [];
}
