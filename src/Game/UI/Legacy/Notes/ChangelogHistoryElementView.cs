/*
 * Shows one version's paragraphs as a chain of cloned views, each a child of the one before. Init
 * creates the chain and must run before SetData, which fills the views and anchors each to the
 * bottom of its parent. SetData then starts FitHeight, which sets the element's height once the
 * layout is done. The tab that owns the element reads that height through RectTransform.
 */
using Paragraph = Game.AnnouncementsConfig.Paragraph;

namespace Game.UI;

/// <summary>A version and its changes. The height adapts to the paragraphs.</summary>
public sealed class ChangelogHistoryElementView : Component
{
    [Authored]
    private InfoDialogParagraph _paragraphTemplate = null!;

    /// <summary>Position of the first paragraph from the top left.</summary>
    [Authored]
    private Vector2 _paragraphOffset = new(20, 60);

    [Authored]
    private float _bottomOffset = 20;

    [Authored]
    private float _paragraphWidth = 760;

    [Authored]
    private UiRect _rectTransform = null!;

    [Authored]
    private Text _versionLabel = null!;

    private InfoDialogParagraph[] _paragraphs = [];

    public UiRect RectTransform => _rectTransform;

    /// <summary>Places each paragraph below the previous one.</summary>
    public void Init(int paragraphCount)
    {
        // The parent moves on to each new clone, so when a paragraph grows, those below it move
        // down with it.
        _paragraphs = new InfoDialogParagraph[paragraphCount];
        SceneObject parent = _rectTransform.Object;
        for (int i = 0; i < paragraphCount; i++)
        {
            _paragraphs[i] = _paragraphTemplate.Clone(parent);
            parent = _paragraphs[i].Object;
            parent.IsActive = true;
        }
    }

    /// <summary>
    /// Needs at least as many paragraphs as were given to Init; fewer would read past the end, and
    /// extra ones aren't shown.
    /// </summary>
    public void SetData(string version, Paragraph[] paragraphs)
    {
        _versionLabel.Value = $"{TextsManager.GetText("settings_show_game_version")}: {version}";
        for (int i = 0; i < _paragraphs.Length; i++)
        {
            InfoDialogParagraph view = _paragraphs[i];
            Paragraph data = paragraphs[i];
            // The views are reused on each call, so the earlier content is cleared before the new
            // text and image are set.
            view.Reset();
            view.SetText(TextsManager.GetText(data.text), null);
            if (data.hasImage && data.getImageByURL)
                view.SetImage(data.imageURL);
            else if (data.hasImage)
                view.SetImage(data.image);
            UiRect rect = view.RectTransform;
            // The first paragraph hangs from the element's top left corner, the others from the
            // bottom left of the previous paragraph.
            rect.AnchorMin = rect.AnchorMax = new(0, i == 0 ? 1 : 0);
            // The offset is authored downwards, so (20, 60) becomes (20, -60). Later paragraphs
            // need no offset of their own, except the height of an image in the previous one.
            rect.AnchoredPosition =
                i == 0 ? _paragraphOffset with { Y = -_paragraphOffset.Y }
                : paragraphs[i - 1].hasImage ? new(0, -_paragraphs[i - 1].ImageHeight)
                : Vector2.Zero;
            rect.Width = _paragraphWidth;
        }
        // Stops a FitHeight still waiting from an earlier call, so that the height is set by the
        // latest one.
        StopTasks();
        Run(FitHeight());
    }

    private IEnumerator<Wait> FitHeight()
    {
        // The height of a text is known only after layout.
        yield return Wait.Frame;
        yield return Wait.Frame;
        // Paragraphs of 100 and 50 with offsets of 60 and 20 give 230.
        _rectTransform.Height = _paragraphs.Sum(view => view.Height) + _paragraphOffset.Y + _bottomOffset;
    }
}
