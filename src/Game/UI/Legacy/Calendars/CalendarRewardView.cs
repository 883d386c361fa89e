/*
 * Draws one day of a calendar: its caption, claimed mark, size and colours. A subclass overrides
 * Data, calls the base setter first, fills in its own reward and ends with Paint, which reads the
 * data that the base setter stored.
 */
namespace Game.UI;

/// <summary>A day of a calendar and its reward.</summary>
public class CalendarRewardView : Component
{
    public class ViewData
    {
        /// <summary>The next day to claim.</summary>
        public bool isToday;
        public int dayNumber;
        public bool claimed;
        public float scale = 1;

        /// <summary>Drawn in front of its neighbours.</summary>
        public bool firstPlan;
        public Color fxColor;

        /// <summary>
        /// True for days 7, 14, 21 and so on; it selects the gold colour in Paint, not the effect.
        /// </summary>
        public bool IsSpecial => dayNumber % 7 == 0;
    }

    [Authored]
    protected Text _dayName = null!;

    [Authored]
    private Image _claimedMark = null!;

    [Authored]
    protected Text _rewardValue = null!;

    [Authored]
    protected Image _background = null!;

    [Authored]
    protected Image _border = null!;

    /// <summary>
    /// Shown when a subclass passes shines to Paint, which both do for the current day and not for
    /// IsSpecial days.
    /// </summary>
    [Authored]
    private CustomMeshUIElement? _specialDayFX;

    private ViewData _data = new();

    /// <summary>Setting it updates the view.</summary>
    public virtual ViewData Data
    {
        get => _data;
        set
        {
            // Lets a subclass release what belongs to the old data before it is replaced.
            ResetView();
            _data = value;
            _dayName.Value = value.isToday
                ? TextsManager.GetText("daily_reward_message_today")
                : TextsManager.GetTextFormat("daily_reward_message_day", value.dayNumber);
            _claimedMark.IsEnabled = value.claimed;
            // The scale is written only for the current day and not set back for others, which
            // relies on CalendarMessage cloning new views for each layout.
            if (value.isToday)
                Object.LocalScale = new(value.scale);
        }
    }

    public virtual void ResetView() { }

    /// <summary>Claimed days are translucent; special days have a gold colour.</summary>
    protected void Paint(Image picture, bool shines)
    {
        UiElements.Show(_specialDayFX, shines);
        _specialDayFX.OrNull()?.MatColorValue1 = _data.fxColor;
        float alpha = _data.claimed ? 0.5f : 1;
        UIConfig config = UIConfig.Instance;
        _rewardValue.Color = _rewardValue.Color with { A = alpha };
        picture.Color = picture.Color with { A = alpha };
        _dayName.Color = _border.Color = (_data.IsSpecial ? config.goldColor : config.whiteColor) with
        {
            A = alpha,
        };
    }
}
