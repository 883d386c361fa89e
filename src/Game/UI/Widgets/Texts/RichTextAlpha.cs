using System.Text.RegularExpressions;

namespace Game.UI;

/// <summary>Applies the opacity of a text to the colours of its rich text tags.</summary>
public sealed partial class RichTextAlpha : Component
{
    private Text? _text;
    private Color _color;

    protected override void OnWake() => _text = Object.Get<Text>();

    protected override void OnFrame()
    {
        if (!_text.Exists() || !_text.HasTags || _text.Color.A == _color.A)
            return;
        _color = _text.Color;
        OnColorChanged(_color);
    }

    public void OnColorChanged(Color color) =>
        _text!.Value = Colors().Replace(_text.Value, "${1}" + UIConfig.GetHexColor(color)[^2..]);

    [GeneratedRegex("(<color=\"?#[0-9A-Fa-f]{6})[0-9A-Fa-f]{2}")]
    private static partial Regex Colors();
}
