namespace Engine;

/// <summary>Shows the selected option, and a list of all options when clicked.</summary>
public class Dropdown : Control
{
    private readonly List<SceneObject> _items = [];
    private int _index;

    [Authored]
    public List<string> Options { get; set; } = [];

    /// <summary>Every change raises the event, including those made by code.</summary>
    [Authored]
    public int Index
    {
        get => _index;
        set
        {
            if (IsLive)
                value = Math.Clamp(value, 0, Math.Max(Options.Count - 1, 0));
            if (_index == value)
                return;
            _index = value;
            if (!IsLive)
                return;
            ShowCaption();
            Changed.Raise(value);
        }
    }

    [Authored]
    public Text? Caption { get; set; }

    /// <summary>The parent of the options; inactive while the dropdown is closed.</summary>
    [Authored]
    public SceneObject? List { get; set; }

    /// <summary>The template for an option: a button with a text, below <see cref="List"/>.</summary>
    [Authored]
    public Button? Item { get; set; }

    [Authored]
    public Signal<int> Changed { get; } = new();

    public bool IsOpen => _items.Count > 0;

    public override PointerPhase Phases => base.Phases | PointerPhase.Click | PointerPhase.Submit;

    public override void Pointer(PointerEvent e, PointerPhase phase)
    {
        base.Pointer(e, phase);
        if (
            !IsInteractable
            || (phase != PointerPhase.Submit && (phase != PointerPhase.Click || e.Button != 0))
        )
            return;
        if (IsOpen)
            Close();
        else
            Open();
    }

    public void Open()
    {
        if (IsOpen || !List.Exists() || !Item.Exists())
            return;
        Item.Object.IsActive = false;
        List.IsActive = true;
        for (int i = 0; i < Options.Count; i++)
        {
            int index = i;
            Button item = Item.Clone(Item.Object.Parent);
            if (item.Object.GetBelow<Text>(inactive: true) is { } text)
                text.Value = Options[i];
            item.Clicked.Add(() =>
            {
                Close();
                Index = index;
            });
            item.Object.IsActive = true;
            _items.Add(item.Object);
        }
        StayInWindow(UiRect.Of(List));
    }

    public void Close()
    {
        foreach (SceneObject item in _items)
            item.Destroy();
        _items.Clear();
        if (List.Exists())
            List.IsActive = false;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Close();
        ShowCaption();
    }

    protected override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    /// <summary>Pressing anything outside the list closes it.</summary>
    protected internal override void OnDeselected()
    {
        if (Pointers.Focus?.GetAbove<Button>(inactive: true) is { } next && _items.Contains(next.Object))
            return;
        Close();
    }

    /// <summary>Opens the list upwards if it would extend beyond the bottom of the window.</summary>
    private static void StayInWindow(UiRect list)
    {
        if (list.Object.ToWorld(new(0, list.Rect.Y, 0)).Y >= 0)
            return;
        list.AnchorMin = new(list.AnchorMin.X, 1 - list.AnchorMin.Y);
        list.AnchorMax = new(list.AnchorMax.X, 1 - list.AnchorMax.Y);
        list.Pivot = new(list.Pivot.X, 1 - list.Pivot.Y);
        list.AnchoredPosition = new(list.AnchoredPosition.X, -list.AnchoredPosition.Y);
    }

    private void ShowCaption()
    {
        if (Caption.Exists())
            Caption.Value = _index >= 0 && _index < Options.Count ? Options[_index] : "";
    }
}
