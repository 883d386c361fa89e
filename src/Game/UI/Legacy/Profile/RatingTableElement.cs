/*
 * Displays one leaderboard entry from a plain data struct. RatingTablesScreenTab clones the rows,
 * places them through RectTransform and calls SetValues whenever a row is given to another player.
 * SetValues writes every label, image and colour, so nothing of the previous player remains.
 */
namespace Game.UI;

/// <summary>A player's row in a leaderboard.</summary>
public sealed class RatingTableElement : Component
{
    public struct RatingTableElementData
    {
        public bool isLocal;
        /// <summary>
        /// The rank that the server reports, not the index of the row: after a gap in the ranks the
        /// two differ.
        /// </summary>
        public int tablePosition;
        public Sprite? avatar;
        public Sprite? flag;
        public string name;
        public int level;
        public int rating;
    }

    [Authored]
    private UiRect _rectTransform = null!;

    [Authored]
    private Image _background = null!;

    [Authored]
    private Text _positionLabel = null!;

    [Authored]
    private Image _avatar = null!;

    [Authored]
    private Image _flag = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _levelLabel = null!;

    [Authored]
    private Text _ratingLabel = null!;

    [Authored]
    private Image _ratingIcon = null!;

    [Authored]
    private Image? _ratingIconBack;

    [Authored]
    private Color _defaultBackgroundColor = Color.White;

    [Authored]
    private Color _localBackgroundColor = Color.White;

    [Authored]
    private Color _defaultColor = Color.White;

    [Authored]
    private Color _localColor = Color.White;

    /// <summary>
    /// Lets the table position the row and read its height from the prefab.
    /// </summary>
    public UiRect RectTransform => _rectTransform;

    public void SetValues(in RatingTableElementData data)
    {
        _positionLabel.Value = data.tablePosition.ToString();
        UiElements.Show(_avatar, data.avatar);
        UiElements.Show(_flag, data.flag);
        _nameLabel.Value = data.name;
        // Rich text: the tag colours the translated word gold, and the number after it keeps the
        // label's own colour.
        _levelLabel.Value =
            $"<color={UIConfig.Instance.GoldColorHex}>{TextsManager.GetText("startscreen_level")}</color> {data.level}";
        _ratingLabel.Value = data.rating.ToString();
        UiElements.ShowDivision(
            PlayerProgressionConfig.Instance.GetDivisionIconSet(data.rating),
            _ratingIcon,
            _ratingIconBack
        );
        // Both branches assign a colour, so a row that last showed the local player goes back to
        // the default.
        _positionLabel.Color =
            _nameLabel.Color =
            _levelLabel.Color =
            _ratingLabel.Color =
                data.isLocal ? _localColor : _defaultColor;
        _background.Color = data.isLocal ? _localBackgroundColor : _defaultBackgroundColor;
    }
}
