/*
 * Presents an announcement in a popup that grows open and shrinks closed. Show resets the body,
 * assigns texts and button callbacks, builds the paragraphs and starts Grow; the content stays
 * hidden until OnShowRoutineFinish has set its height. The click handlers are attached once and
 * look up the callback fields on each click, so Show only has to replace the fields. Hide cancels
 * image downloads before shrinking.
 */
using static Game.AnnouncementsConfig;

namespace Game.UI;

/// <summary>An announcement: headings, an image, scrollable paragraphs and up to three buttons.</summary>
public sealed class InfoDialog : GrowingPopup
{
    /// <summary>
    /// Show switches root only for the side buttons; the centre button's root is left as it is.
    /// </summary>
    public sealed class ButtonElement
    {
        public SceneObject root = null!;
        public Button button = null!;
        public Text label = null!;
    }

    [Authored]
    private UiRect _messageBody = null!;

    [Authored]
    private InfoDialogParagraph _paragraphPrefab = null!;

    [Authored]
    private ScrollView _scrollRect = null!;

    [Authored]
    private CustomCanvasGroup _canvasGroup = null!;

    [Authored]
    private CustomCanvasGroup _contentCanvasGroup = null!;

    [Authored]
    private ButtonElement _centerButton = null!;

    [Authored]
    private ButtonElement _rightButton = null!;

    [Authored]
    private ButtonElement _leftButton = null!;

    [Authored]
    private Text _header = null!;

    [Authored]
    private Text _subheader = null!;

    [Authored]
    private Image _backgroundImage = null!;

    /// <summary>Parent of the paragraphs.</summary>
    [Authored]
    private UiRect _contentTransform = null!;

    /// <summary>Left margin, and the margin above and below.</summary>
    [Authored]
    private Vector2 _paragraphOffset;

    // Position of the body each time the dialog opens.
    [Authored]
    private Vector2 _defaultPosition;

    [Authored]
    private Vector2 _defaultSize;

    /// <summary>
    /// In display order. Each paragraph is cloned under the one above it, so the first is the
    /// ancestor of the rest.
    /// </summary>
    private readonly List<InfoDialogParagraph> _paragraphs = [];
    /// <summary>
    /// Null in any of these three fields makes a click do nothing.
    /// </summary>
    private Action? _leftButtonCallback;
    private Action? _centerButtonCallback;
    private Action? _rightButtonCallback;

    protected override void OnWake()
    {
        // The lambda reads the field at click time. Adding the field's value directly would fix
        // the handler to what it holds now, before Show has run.
        _leftButton.button.Clicked.Add(() => _leftButtonCallback?.Invoke());
        _centerButton.button.Clicked.Add(() => _centerButtonCallback?.Invoke());
        _rightButton.button.Clicked.Add(() => _rightButtonCallback?.Invoke());
    }

    /// <summary>Hidden while screens change.</summary>
    protected override void OnFrame()
    {
        // Acts only on a mismatch, and not while the popup is busy, so that it does not interfere
        // with the fade of opening or closing.
        if (IsVisible && !IsBusy && _canvasGroup.Enabled != UIManager.Instance.CanShowInfoDialog)
            _canvasGroup.SetActive(!_canvasGroup.Enabled, true);
    }

    /// <summary>
    /// Without arguments the dialog has one button, captioned with the game_ok text, which closes
    /// it. An action given for a button replaces Hide, so the action must close the dialog itself
    /// if that is wanted. A side button appears once it has an action or a caption.
    /// </summary>
    public void Show(
        Announcement announcement,
        Action? centerButtonAction = null,
        string centerButtonCaption = "",
        Action? rightButtonAction = null,
        string rightButtonCaption = "",
        Action? leftButtonAction = null,
        string leftButtonCaption = ""
    )
    {
        (_messageBody.AnchoredPosition, _messageBody.Size) = (_defaultPosition, _defaultSize);
        _centerButton.label.Value =
            centerButtonCaption == "" ? TextsManager.GetText("game_ok") : centerButtonCaption;
        _centerButtonCallback = centerButtonAction ?? Hide;
        _rightButtonCallback = SetSide(_rightButton, rightButtonAction, rightButtonCaption);
        _leftButtonCallback = SetSide(_leftButton, leftButtonAction, leftButtonCaption);

        // A changelog carries a version in its subheader, which is prefixed and not translated,
        // and takes its colours from the config instead of the announcement.
        bool isChangelog = announcement.type == Announcement.Type.Changelog;
        _header.Value = TextsManager.GetText(announcement.header);
        _subheader.IsEnabled = announcement.subheader != "";
        _subheader.Value = isChangelog
            ? $"{TextsManager.GetText("settings_show_game_version")}: {announcement.subheader}"
            : TextsManager.GetText(announcement.subheader);
        _header.Color = isChangelog
            ? AnnouncementsConfig.Instance.HeaderDefaultColor
            : announcement.headerColor;
        _subheader.Color = isChangelog
            ? AnnouncementsConfig.Instance.SubheaderDefaultColor
            : announcement.subheaderColor;
        UiElements.Show(_backgroundImage, announcement.backgroundSprite);
        SetParagraphs(announcement.paragraphs);
        _contentCanvasGroup.SetActive(false, true);
        Grow();
    }

    /// <summary>
    /// The paragraphs themselves stay until the next Show, so the text does not vanish from a
    /// dialog that is still shrinking.
    /// </summary>
    public void Hide()
    {
        foreach (InfoDialogParagraph paragraph in _paragraphs)
            paragraph.StopLoading();
        Shrink();
    }

    /// <summary>
    /// Also drops the default Hide, so until the next Show the buttons do not even close the
    /// dialog.
    /// </summary>
    public void ClearCallbacks() => _leftButtonCallback = _centerButtonCallback = _rightButtonCallback = null;

    /// <summary>
    /// A caption without an action gives a button that closes the dialog; an action without a
    /// caption gives one with an empty label. With neither, the button is hidden and its callback
    /// is null.
    /// </summary>
    private Action? SetSide(ButtonElement element, Action? action, string caption)
    {
        element.root.IsActive = action != null || caption != "";
        element.label.Value = caption;
        return element.root.IsActive ? action ?? Hide : null;
    }

    /// <summary>Places each paragraph below the previous one and its image.</summary>
    private void SetParagraphs(Paragraph[] paragraphs)
    {
        // The other paragraphs are children of the first.
        if (_paragraphs.Count > 0)
            _paragraphs[0].Object.DestroyNow();
        // The entries were destroyed together with the first one, and the loop below looks up the
        // paragraph above by index.
        _paragraphs.Clear();
        for (int i = 0; i < paragraphs.Length; i++)
        {
            Paragraph data = paragraphs[i];
            InfoDialogParagraph? above = i > 0 ? _paragraphs[i - 1] : null;
            InfoDialogParagraph paragraph = _paragraphPrefab.Clone(
                above == null ? _contentTransform.Object : above.Object
            );
            paragraph.Object.IsActive = true;
            UiRect rect = paragraph.RectTransform;
            // The first paragraph hangs from the top left of the content, the others from the
            // bottom left of the paragraph above. If that one has an image with an ImageHeight of
            // 220, the next starts 220 units lower, otherwise directly below the text.
            rect.AnchorMin = rect.AnchorMax = new(0, above == null ? 1 : 0);
            rect.AnchoredPosition =
                above == null ? new(_paragraphOffset.X, -_paragraphOffset.Y)
                : paragraphs[i - 1].hasImage ? new(0, -above.ImageHeight)
                : Vector2.Zero;
            // Has to come before SetImage, because it hides the image and cancels loading.
            paragraph.Reset();
            paragraph.SetText(TextsManager.GetText(data.text), data.onClick);
            if (data.hasImage && data.getImageByURL)
                paragraph.SetImage(data.imageURL);
            else if (data.hasImage)
                paragraph.SetImage(data.image);
            _paragraphs.Add(paragraph);
        }
    }

    protected override void Fade(bool isShown, bool immediately) => _canvasGroup.SetActive(isShown);

    protected override void OnShowRoutineFinish()
    {
        _contentTransform.Y = 0;
        _scrollRect.IsEnabled = true;
        // Paragraphs of 100 and 280 units with a vertical margin of 20 give 100 + 280 + 40 = 420.
        // Images still downloading are counted, since their objects are already active.
        _contentTransform.Height = _paragraphs.Sum(paragraph => paragraph.Height) + 2 * _paragraphOffset.Y;
        _contentCanvasGroup.SetActive(true);
    }

    protected override void OnHideRoutineFinish() => _scrollRect.IsEnabled = false;
}
