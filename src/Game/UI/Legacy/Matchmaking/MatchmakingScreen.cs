/*
 * Counts the time spent searching and shows it beside the estimate. Enable resets the count and
 * writes the matchmaking string, and UpdateScreen adds the time of each update. The estimate stays
 * hidden until SetEstimatedTime supplies one, and Disable hides it again, so an old estimate isn't
 * shown in the next search.
 */
using Game.Meta;

namespace Game.UI;

/// <summary>Shown while a match is being searched.</summary>
public sealed class MatchmakingScreen : AbstractScreen
{
    [Authored]
    private Text _estimatedTimeValueLabel = null!;

    [Authored]
    private Text _elapsedTimeValueLabel = null!;

    [Authored]
    private Text _customMatchmakingStringLabel = null!;

    [Authored]
    private FadeGroup _timeGroup = null!;

    private string _matchmakingSecret = "";

    /// <summary>Seconds since it was shown.</summary>
    public float Timer { get; private set; }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        Timer = 0;
        UpdateTime(_elapsedTimeValueLabel, 0);
        // The label needs both a stored string and an online connection, checked once at this
        // point.
        _customMatchmakingStringLabel.IsEnabled =
            _matchmakingSecret != "" && ServerConnection.CanAsk(online: true);
        _customMatchmakingStringLabel.Value =
            $"{TextsManager.GetText("matchmaking_string_current")}: <color={UIConfig.Instance.RedColorHex}>{ClansConfig.FixString(_matchmakingSecret)}</color>";
    }

    public override void Disable()
    {
        base.Disable();
        _timeGroup.SetActive(false, true);
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        Timer += Clock.Delta;
        // The cast drops the fraction, so 59.9 seconds still shows as 59.
        UpdateTime(_elapsedTimeValueLabel, (int)Timer);
    }

    public void SetEstimatedTime(int seconds)
    {
        UpdateTime(_estimatedTimeValueLabel, seconds);
        _timeGroup.SetActive(true);
    }

    /// <summary>
    /// Stores the string without touching the label, so it must be set before Enable to be seen.
    /// </summary>
    public void SetMatchMakingString(string code) => _matchmakingSecret = code;

    public static void UpdateTime(Text label, int seconds) =>
        label.Value = TimeFormatter.FormatMinutesAndSeconds(seconds);
}
