/*
 * Shows texts in message slots, which are found by their type and faded in and out through their
 * FadeGroup. Messages enter through the two ShowGameModeNotification overloads: one fills the
 * slots of a given type and leaves them visible, the other shows a timed warning, an info line or
 * the final countdown. Timed texts run as tasks, and a warning and the countdown share the warning
 * slot, so _hideWarning must be stopped before the slot is reused. PointFingers separately places
 * the tutorial's finger hints.
 */
using Game.UI;
using Game.UI.GameScreenComponents;

namespace Game.UI2;

// Messages from the match or a tutorial.
public sealed partial class HUDScreen
{
    public enum HudMessageType
    {
        Warning,
        Simple,
        Tutorial,
    }

    public sealed class HudMessage
    {
        public HudMessageType Type;
        public FadeGroup FadeGroup = null!;
        public Text? Message;
    }

    [Authored]
    private HudMessage[] _hudMessages = [];

    [Authored]
    private InGameInfo? _inGameInfo;

    /// <summary>Pointing fingers to the left and right of the button that a tutorial highlights.</summary>
    [Authored]
    private FadeGroup[] _fingerHints = [];

    [Authored]
    private AudioClipPlayer? _warningAudio;

    [Authored]
    private float _warningAudioDelay;

    /// <summary>Number of a new player's first matches that start with a hint about the movement controls.</summary>
    [Authored]
    private int _matchesWithControls = 2;

    [Authored]
    private float _controlsTime = 12;

    private bool _areControlsDue;
    /// <summary>
    /// The timer that will hide the current warning, kept so that a newer warning or the countdown
    /// can cancel it.
    /// </summary>
    private Coroutine? _hideWarning;

    private HudMessage? WarningSlot => Array.Find(_hudMessages, m => m.Type == HudMessageType.Warning);

    public void ShowGameModeNotification(string message, HudMessageType hudMessageType, bool hideOthers)
    {
        // Ends running timers and countdowns, which could otherwise hide or overwrite the new
        // message. Nothing here hides that message again by itself.
        StopTasks();
        foreach (HudMessage slot in _hudMessages)
        {
            // With an empty message the slots of this type stay as they are, while the others can
            // still be hidden.
            if (slot.Type != hudMessageType)
            {
                if (hideOthers)
                    slot.FadeGroup.SetActive(false, true);
            }
            else if (!string.IsNullOrEmpty(message))
            {
                Write(slot, message);
                slot.FadeGroup.SetActive(true);
            }
        }
    }

    /// <summary>Warnings are highlighted for some seconds; other notifications appear in the info lines.</summary>
    public void ShowGameModeNotification(
        string localizedString,
        float durationSec,
        bool warning,
        EGameModeNotification ndType
    )
    {
        // Handled before the check for an empty string, because the countdown writes its own texts
        // and ignores localizedString.
        if (ndType == EGameModeNotification.FinalCountdown)
        {
            // The notification may have been delayed by others.
            float left = (BattleManager.Instance.OrNull()?.RemainingTime ?? 0) / 1000f;
            // With a duration of 10 and 7500 ms of battle left, it counts from 7.5. If no
            // remaining time is known, the full duration is used.
            Run(FinalCountdown(left > 0 ? MathF.Min(durationSec, left) : durationSec));
        }
        else if (localizedString == "")
            return;
        else if (!warning)
            _inGameInfo.OrNull()?.ShowNotification(localizedString);
        else if (WarningSlot is { Message: { } text } slot && text.Exists())
        {
            _warningAudio.OrNull()?.Play(_warningAudioDelay);
            Write(slot, localizedString);
            slot.FadeGroup.SetActive(true);
            // Without this, a 5 second warning shown at second 0 would hide another one shown at
            // second 3 already at second 5 and not at 8.
            _hideWarning?.Stop();
            _hideWarning = Run(HideGameModeNotificationAfterTimeout(slot.FadeGroup, durationSec));
        }
    }

    /// <summary>Until the time is up or the player takes a seat, where the keys do other things.</summary>
    private IEnumerator<Wait> ShowControls()
    {
        if (Array.Find(_hudMessages, m => m.Type == HudMessageType.Simple) is not { } slot)
            yield break;
        Write(slot, TextsManager.GetText("gamescreen_controls"));
        slot.FadeGroup.SetActive(true);
        double end = Clock.Now + _controlsTime;
        // A missing battle or character counts as not seated, so the hint then stays until the
        // time is up.
        yield return Wait.Until(() =>
            Clock.Now > end
            || BattleManager.Instance.OrNull()?.LocalCharacter.OrNull()?.CurrentControllable != null
        );
        slot.FadeGroup.SetActive(false);
    }

    public static IEnumerator<Wait> HideGameModeNotificationAfterTimeout(FadeGroup notification, float t)
    {
        yield return Wait.Seconds(t);
        // The group may have been destroyed during the wait.
        notification.OrNull()?.SetActive(false);
    }

    public IEnumerator<Wait> FinalCountdown(float time)
    {
        if (WarningSlot is not { } slot)
            yield break;
        // The timer of an earlier warning would otherwise hide the slot in the middle of the
        // countdown.
        _hideWarning?.Stop();
        slot.FadeGroup.SetActive(true);
        // Starting at -1 makes the first pass write a text, as no remaining second has that value.
        for (int shown = -1; time > 0; )
        {
            time -= Clock.Delta;
            int seconds = (int)MathF.Ceiling(time);
            // Writes when the rounded-up second changes, not in each frame: 2.5 shows 3, 2.0 shows
            // 2 and 1.0 shows 1 with the other text key. Zero is never written.
            if (time > 0 && seconds != shown)
                Write(
                    slot,
                    TextsManager.GetTextFormat(
                        time > 1
                            ? "gameinfo_message_popup_match_ending_2_3"
                            : "gameinfo_message_popup_match_ending_1",
                        shown = seconds
                    )
                );
            yield return Wait.Frame;
        }
        slot.FadeGroup.SetActive(false);
    }

    public void HideGameModeMessages()
    {
        // Also ends a countdown that would go on writing into its hidden slot.
        StopTasks();
        foreach (HudMessage slot in _hudMessages)
            slot.FadeGroup.SetActive(false);
    }

    private static void Write(HudMessage slot, string message)
    {
        // A slot without a text is still faded in by the callers; the log entry is the sign that
        // its message is missing.
        if (slot.Message.Exists())
            slot.Message.Value = message;
        else
            Logger.LogWarning("[Text] Text is null, cannot set");
    }

    /// <summary>
    /// Switches the text objects and not the fade groups, so a message that is still showing
    /// reappears when they are switched on again.
    /// </summary>
    private void SwitchTexts(bool on)
    {
        foreach (HudMessage slot in _hudMessages)
            if (slot.Message.Exists())
                slot.Message.Object.IsActive = on;
    }

    private void PointFingers()
    {
        // Element 0 is the left hint; any further ones follow the visibility of the right hint.
        for (int i = 0; i < _fingerHints.Length; i++)
            _fingerHints[i]
                .SetActive(
                    UIManager.Instance.ShouldBeVisible(
                        i == 0 ? HudElement.FingerHintLeft : HudElement.FingerHintRight
                    )
                );
        // Takes the first enabled button in list order. If there is none, the hints keep their
        // last position.
        if (ActionButtons.OrNull()?.Buttons.Find(b => b.Enabled) is not { } first)
            return;
        // The hints get the same position, so whatever separates left from right must come from
        // their own layout.
        foreach (FadeGroup hint in _fingerHints)
            hint.Object.Get<UiRect>()!.AnchoredPosition = first.RectTransform.AnchoredPosition;
    }
}
