/*
 * Stacks one element per changelog announcement in a scrolling list. MandatoryInit creates the
 * elements as a chain, each a child of the one before, and must run before Enable, which fills
 * them. The content stays hidden and scrolling stays off until FitHeight has measured the
 * elements, and Disable returns to that state.
 */
using Announcement = Game.AnnouncementsConfig.Announcement;

namespace Game.UI;

/// <summary>Changelog with the newest version first.</summary>
public sealed class ChangelogHistoryTab : LegacyViewTab
{
    [Authored]
    private ChangelogHistoryElementView _elementTemplate = null!;

    [Authored]
    private UiRect _contentTransform = null!;

    /// <summary>Space between versions, and at both ends.</summary>
    [Authored]
    private float _offset = 16;

    [Authored]
    private ScrollView _scrollRect = null!;

    [Authored]
    private CustomCanvasGroup _contentCanvasGroup = null!;

    private ChangelogHistoryElementView[] _elements = [];
    /// <summary>
    /// Runs parallel to _elements: the same index gives an announcement and its view, so the two
    /// must be replaced together.
    /// </summary>
    private List<Announcement> _logs = [];

    internal IReadOnlyList<ChangelogHistoryElementView> Elements => _elements;

    public override void MandatoryInit()
    {
        _contentCanvasGroup.SetActive(false, true, false);
        _logs = AnnouncementsConfig.Instance.GetAnnouncements(Announcement.Type.Changelog);
        _elements = new ChangelogHistoryElementView[_logs.Count];
        // Each clone becomes the parent of the next, so an element that grows pushes the later
        // versions down.
        SceneObject parent = _contentTransform.Object;
        for (int i = 0; i < _elements.Length; i++)
        {
            ChangelogHistoryElementView element = _elementTemplate.Clone(parent);
            _elements[i] = element;
            parent = element.Object;
            parent.IsActive = true;
            UiRect rect = element.RectTransform;
            // The first element hangs from the top of the content, the others from the bottom of
            // the previous element, each lower by the offset.
            rect.AnchorMin = rect.AnchorMax = new(0.5f, i == 0 ? 1 : 0);
            rect.AnchoredPosition = new(0, -_offset);
            // The number of paragraphs is fixed here, and Enable later passes the same paragraphs
            // to SetData.
            element.Init(_logs[i].paragraphs.Length);
        }
    }

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        for (int i = 0; i < _elements.Length; i++)
            _elements[i].SetData(_logs[i].subheader, _logs[i].paragraphs);
        Run(FitHeight());
    }

    public override void Disable(bool immediately, Action? callback)
    {
        base.Disable(immediately, callback);
        _contentCanvasGroup.SetActive(false, true, false);
        _scrollRect.IsEnabled = false;
    }

    private IEnumerator<Wait> FitHeight()
    {
        // The elements set their own heights two frames after SetData, so the sum has to wait
        // longer than that.
        for (int i = 0; i < 5; i++)
            yield return Wait.Frame;
        // There is one more gap than elements, for both ends: heights of 100, 200 and 300 with an
        // offset of 16 give 600 + 64 = 664.
        _contentTransform.Height =
            _elements.Sum(element => element.RectTransform.Height) + _offset * (_elements.Length + 1);
        // Returns the list to its start before the content is shown and can be scrolled.
        _contentTransform.AnchoredPosition = Vector2.Zero;
        _scrollRect.IsEnabled = true;
        _contentCanvasGroup.SetActive(true, false, false);
    }
}
