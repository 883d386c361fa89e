/*
 * Binds one menu entry to a reusable button: its caption, its colour and what a click does.
 */
namespace Game.UI;

/// <summary>An action in the context menu.</summary>
public sealed class FoldoutActionListDialogButton : FoldoutActionListDialogElement
{
    public sealed class Data
    {
        /// <summary>
        /// May be null; a click then only calls the chosen callback.
        /// </summary>
        public Action? action;
        public string text = "";
        /// <summary>
        /// Selects the colour only; the click handlers are attached either way.
        /// </summary>
        public bool isActive = true;
    }

    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _text = null!;

    [Authored]
    private Image _border = null!;

    [Authored]
    private Color _activeColor = Color.White;

    [Authored]
    private Color _inactiveColor = Color.White;

    /// <param name="chosen">Called before the action.</param>
    public void SetData(Data data, Action chosen)
    {
        // Buttons are reused, so without this a click would also run the previous entry's action.
        _button.Clicked.Clear();
        _button.Clicked.Add(chosen);
        _button.Clicked.Add(() => data.action?.Invoke());
        _text.Color = _border.Color = data.isActive ? _activeColor : _inactiveColor;
        _text.Value = data.text;
    }
}
