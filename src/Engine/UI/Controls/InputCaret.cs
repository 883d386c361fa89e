namespace Engine;

/// <summary>The caret or the selection of a text field, drawn below its text.</summary>
internal sealed class InputCaret : Shape
{
    private TextInput? _field;
    private Text? _text;

    public static InputCaret Beside(Text text, TextInput field)
    {
        SceneObject o = new($"{field.Object.Name} Input Caret", text.Object.Parent)
        {
            Layer = text.Object.Layer,
        };
        o.Add<LayoutItem>().Ignore = true;
        InputCaret caret = o.Add<InputCaret>();
        (caret._field, caret._text, caret.IsTarget) = (field, text, false);
        o.Index = text.Object.Index;
        return caret;
    }

    public override void Changed()
    {
        if (_text.Exists())
        {
            (UiRect from, UiRect to) = (_text.Rect, Rect);
            (to.AnchorMin, to.AnchorMax, to.Pivot) = (from.AnchorMin, from.AnchorMax, from.Pivot);
            (to.SizeDelta, to.AnchoredPosition) = (from.SizeDelta, from.AnchoredPosition);
            (Object.LocalScale, Object.LocalRotation) = (_text.Object.LocalScale, _text.Object.LocalRotation);
        }
        base.Changed();
    }

    protected override void Build(ShapeMesh m) => _field.OrNull()?.DrawCaret(m);
}
