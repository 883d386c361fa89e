/*
 * Holds the two selection modes of the dialog. For a checklist, InitTogglesPool fills reusable
 * rows, and each change of a checkbox updates the look of the confirm button. For a division,
 * UpdateRatingLevel keeps the selected index and redraws the labels, images and arrows. The Show
 * overloads in the other part of the class call these after Prepare and read the result when the
 * confirm button is clicked.
 */
namespace Game.UI;

// Checklist and division selection.
public sealed partial class DialogMessage
{
    [Authored]
    private SceneObject _toggleGroup = null!;

    [Authored]
    private Text _toggleLabel = null!;

    [Authored]
    private DialogToggleElement _toggleElementTemplate = null!;

    [Authored]
    private UiRect _togglesRoot = null!;

    [Authored]
    private SceneObject _minRatingGroup = null!;

    [Authored]
    private Text _minRatingLabel = null!;

    [Authored]
    private Text _minRatingRankLabel = null!;

    [Authored]
    private Image _minRatingImage = null!;

    [Authored]
    private Image? _minRatingImageBack;

    [Authored]
    private Button _minRatingButtonNext = null!;

    [Authored]
    private Button _minRatingButtonPrevious = null!;

    private readonly List<DialogToggleElement> _togglesPool = [];
    private int _ratingLevel;

    private static PlayerProgressionConfig.DivisionIconSet[] Divisions =>
        PlayerProgressionConfig.Instance.divisionSets;

    /// <summary>
    /// Evaluated anew at each use, in the order of the data; rows left over from a longer checklist
    /// are inactive and don't count.
    /// </summary>
    private IEnumerable<DialogToggleElement> ShownToggles => _togglesPool.Where(row => row.Object.IsActive);
    private bool IsAnyToggleOn => ShownToggles.Any(row => row.CustomToggle.IsOn);

    private void InitTogglesPool(DialogToggleElement.ElementData[] data)
    {
        // The pool only grows: after 5 entries, a checklist of 3 reuses the first three rows and
        // deactivates the other two.
        while (_togglesPool.Count < data.Length)
        {
            DialogToggleElement row = _toggleElementTemplate.Clone(_togglesRoot.Object);
            row.Object.IsActive = true;
            // Subscribed once, when the row is created, so reusing it doesn't add handlers.
            row.CustomToggle.onValueChanged += _ => CheckCanClickOnConfirmButton();
            _togglesPool.Add(row);
        }
        for (int i = 0; i < _togglesPool.Count; i++)
        {
            _togglesPool[i].Object.IsActive = i < data.Length;
            if (i < data.Length)
                _togglesPool[i].SetData(data[i]);
        }
        CheckCanClickOnConfirmButton();
    }

    private void CheckCanClickOnConfirmButton()
    {
        // Changes only the look; OnLeftButtonClick checks the toggles itself.
        _leftButtonEnableCanvasGroup.SetActive(IsAnyToggleOn);
        _leftButtonDisableCanvasGroup.SetActive(!IsAnyToggleOn);
    }

    private void UpdateRatingLevel(int level)
    {
        // With 6 divisions, 9 becomes 5 and -1 becomes 0. There must be at least one division,
        // because Clamp throws if the maximum is below the minimum.
        _ratingLevel = Math.Clamp(level, 0, Divisions.Length - 1);
        PlayerProgressionConfig.DivisionIconSet set = Divisions[_ratingLevel];
        UiElements.ShowDivision(set, _minRatingImage, _minRatingImageBack);
        _minRatingLabel.Value = set.lowerRatingLevel.ToString();
        _minRatingRankLabel.Value = TextsManager.GetText(set.name);
        _minRatingButtonNext.Object.IsActive = _ratingLevel < Divisions.Length - 1;
        _minRatingButtonPrevious.Object.IsActive = _ratingLevel > 0;
    }
}
