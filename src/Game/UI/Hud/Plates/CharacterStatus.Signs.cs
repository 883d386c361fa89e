namespace Game.UI.GameScreenComponents;

// Chat phrases and buffs of a character.
public sealed partial class CharacterStatus
{
    private const int Families = 15;

    /// <summary>Grows while the phrase appears.</summary>
    [Authored]
    private UiRect _chatWheelBackRect = null!;

    [Authored]
    private UiRect _chatWheelIconRect = null!;

    /// <summary>Final scale.</summary>
    [Authored]
    private float _scale = 1.15f;

    [Authored]
    private float _timeToShow = 0.2f;

    [Authored]
    private Curve _showCurve = new();

    [Authored]
    private BuffIconsElement? _buffIconsElementTemplate;

    [Authored]
    private CustomCanvasGroup _buffCustomCanvasGroup = null!;

    [Authored]
    private float _buffSpacing = 4;

    private CustomCanvasGroup _chatWheelIconCustomCanvasGroup = null!;
    private Image _chatWheelMsgIcon = null!;
    private Vector3 _startScale;
    private double _timeTillOff;
    private float _timer;
    private BuffIconsElement?[]? _buffElements;
    private bool _hasBuffs;

    public bool ShowingChatIcon { get; set; }

    public void ShowChatWheelIcon(Sprite? icon, Color color, float time)
    {
        _chatWheelMsgIcon.Color = color;
        _chatWheelMsgIcon.Sprite = icon;
        _timer = 0;
        _timeToShow = Math.Clamp(_timeToShow, 0, time);
        ShowingChatIcon = true;
        _timeTillOff = Clock.Now + time;
    }

    private void UpdateChatIcon()
    {
        _chatWheelIconCustomCanvasGroup.SetActive(ShowingChatIcon);
        if (!ShowingChatIcon)
            return;
        _chatWheelIconRect.Object.Rotation = Quaternion.Identity;
        if (_timer < _timeToShow)
        {
            _timer = Math.Clamp(_timer + deltaTime, 0, _timeToShow);
            float scale = Ease.Lerp(1, _scale, _showCurve.Evaluate(_timer / _timeToShow));
            _chatWheelBackRect.Object.LocalScale = _startScale * new Vector3(scale, scale, 1);
        }
        if (Clock.Now >= _timeTillOff)
            ShowingChatIcon = false;
    }

    public void InstantiateBuffElements()
    {
        if (_buffElements != null)
            return;
        _buffElements = new BuffIconsElement?[Families];
        _buffCustomCanvasGroup.SetActive(false, true, false);
    }

    public void UpdateBuffIcons(Character? character, bool show)
    {
        if (!show || !character.Exists())
        {
            _buffCustomCanvasGroup.SetActive(false, true);
            return;
        }
        int count = 0;
        for (int family = 0; family < Families; family++)
        {
            if (_buffElements![family].OrNull() is not { } element)
                continue;
            element.UpdateIcon(1);
            if (character.IsDead)
                continue;
            if (!ShowBuff(character, family, element))
                continue;
            count++;
        }
        if (character.IsDead)
            return;
        if (count > 0)
            LayoutBuffIcons(count);
        _hasBuffs = count > 0;
        _buffCustomCanvasGroup.SetActive(_hasBuffs);
    }

    private static bool ShowBuff(Character character, int family, BuffIconsElement element)
    {
        if (character.buffLogic.OrNull()?.GetBuff((BuffData.Family)family) is not { } buff)
            return false;
        element.SetIconVisuals(buff.data.visuals);
        float passed = (KNet.NetworkEnviroment.TimeManager.CurrentTime - buff.applyTime) / 1000f;
        element.UpdateIcon(buff.data.duration > 0 ? passed / buff.data.duration : 0);
        return element.Enabled;
    }

    public void LayoutBuffIcons(int activeIconsCount)
    {
        if (!_buffIconsElementTemplate.Exists())
            return;
        float width = _buffIconsElementTemplate.RectTransform.Width;
        float x = -(width / 2 + _buffSpacing / 2) * (activeIconsCount - 1);
        foreach (BuffIconsElement? element in _buffElements!)
        {
            if (element.OrNull() is not { Enabled: true })
                continue;
            element!.RectTransform.AnchoredPosition = new(x, 0);
            x += width + _buffSpacing;
        }
    }
}
