/*
 * Lets the local player send emojis during a battle. Pressing the main button opens the wheel, and
 * releasing it closes the wheel; the end of a drag also goes to Pick, which looks for a button
 * under the pointer and sends its emoji. Buttons refer to emojis by their index in the account's
 * selected list, whose icons are loaded when the screen is enabled. UpdateComponent turns the main
 * button off and closes the wheel whenever the player may not speak.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>
/// A button that opens a radial menu of emojis while it is held. Releasing it over an emoji sends that one.
/// </summary>
public sealed class ChatWheel : GameScreenComponent
{
    public sealed class ChatButton
    {
        public ChatWheelMessageId chatMessage;

        /// <summary>Index in the player's own list of emojis.</summary>
        public int emojiIndex;
        public TapButton tapButton = null!;

        /// <summary>
        /// Stays set until IsPressed reads it, so several pointer events between two reads count as
        /// one press.
        /// </summary>
        private bool _isPressed;

        /// <summary>
        /// The latest pointer event, null before the first.
        /// </summary>
        public PointerEvent? EventData { get; private set; }
        public bool Enabled => tapButton.Object.IsActive;

        public void SetActive(bool state)
        {
            tapButton.Object.IsActive = state;
            if (tapButton.body.Exists())
                tapButton.body.IsTarget = state;
        }

        public void OnPointerEvent(PointerEvent e) => (EventData, _isPressed) = (e, true);

        /// <summary>Returns true once per press.</summary>
        public bool IsPressed()
        {
            bool isPressed = _isPressed;
            _isPressed = false;
            return isPressed;
        }
    }

    [Authored]
    private FadeGroup _chatWheelFadeGroup = null!;

    [Authored]
    private ChatButton _mainChatButton = new();

    [Authored]
    private ChatButton[] _commandButtons = [];

    [Authored]
    private ChatButton[] _tauntButtons = [];

    /// <summary>
    /// Commands come before taunts. Pick takes the first match, so a command wins where buttons
    /// overlap.
    /// </summary>
    private ChatButton[] _allButtons = [];

    /// <summary>
    /// Read from the account each time, so a changed selection takes effect without being copied
    /// here.
    /// </summary>
    private static List<EmojiId> Signs => Account.Instance.SelectedEmoji;

    public override void Init()
    {
        _allButtons = [.. _commandButtons, .. _tauntButtons];
        _mainChatButton.tapButton.OnPointerDown += _ => _chatWheelFadeGroup.SetActive(true, false, false);
        _mainChatButton.tapButton.OnPointerUp += _ => _chatWheelFadeGroup.SetActive(false);
        // A release without a drag only closes the wheel. After a drag, both this handler and the
        // one above close it, so their order doesn't matter.
        _mainChatButton.tapButton.OnEndDrag += Pick;
    }

    /// <summary>Updates the emojis, because the player may have changed them since the last battle.</summary>
    private void UpdateEmojis()
    {
        foreach (ChatButton button in _allButtons)
        {
            // With three emojis selected, a button with index 3 is skipped and keeps its former
            // look. SendChatWheelMessage ignores such an index too.
            if (button.emojiIndex >= Signs.Count || button.tapButton.body is not { } body)
                continue;
            int sign = Signs[button.emojiIndex].value;
            body.Sprite = EmojiConfig.Instance.GetEmojiSprite(sign);
            body.Color = EmojiConfig.Instance.IsTeamOnlyEmoji(sign)
                ? ChatWheelConfig.Instance.TeamMessageColor
                : ChatWheelConfig.Instance.TauntColor;
        }
    }

    public override void OnScreenEnable(Character? target)
    {
        // Only a starting state. The next update switches the button off if the player may not
        // speak.
        _mainChatButton.SetActive(true);
        UpdateEmojis();
        // Hides the wheel at once, in case it was left open.
        OnScreenDisable();
    }

    public override void OnScreenDisable() => _chatWheelFadeGroup.SetActive(false, true, false);

    public override void OnGameOver() => OnScreenDisable();

    public override void UpdateComponent(Character? target, bool immediately)
    {
        BattleManager battle = BattleManager.Instance;
        // The followed character must be the local player's own and alive, so nothing can be sent
        // while watching somebody else.
        bool canSpeak =
            target.Exists()
            && target.battleLogic.isLocal
            && target == battle.LocalCharacter
            && !target.IsDead
            && battle.IsGameStarted
            && !BattleManager.IsTutorial;
        if (_mainChatButton.Enabled != canSpeak)
            _mainChatButton.SetActive(canSpeak);
        // Also closes a wheel that is being held open, for instance when the player dies.
        if (!canSpeak)
            _chatWheelFadeGroup.SetActive(false, true);
    }

    private void Pick(PointerEvent e)
    {
        if (Array.Find(_allButtons, b => b.tapButton.RectTransform.Contains(e.Position)) is { } chosen)
            SendChatWheelMessage(chosen.emojiIndex);
        _chatWheelFadeGroup.SetActive(false);
    }

    /// <summary>
    /// An index past the end of the list is ignored. It must not be negative.
    /// </summary>
    public void SendChatWheelMessage(int index)
    {
        if (index < Signs.Count)
            BattleManager.Instance.SendChatwheelMessage(Signs[index]);
    }
}
