namespace Engine;

/// <summary>An editable text, edited in place.</summary>
public class TextInput : Control
{
    [Pending("edits the text")]
    internal void OnKeys(List<KeyEvent> events) { }
}
