using KNet;
using static Game.ScenePaletteConfig;

namespace Game;

/// <summary>The place where supplies are delivered. The carrier must stay for some seconds.</summary>
public sealed class ScavengingDropoffTarget : FastBehaviour
{
    private const int ID_DELIVERY_PROGRESS = 0;
    private const int ID_DELIVERY_TEAM = 0;
    private const float ScanInterval = 0.33f;
    private const float Nothing = 0.0001f;

    [Authored]
    private float _radius = 3;

    /// <summary>In seconds.</summary>
    [Authored]
    private float _timeToDeliver = 5;

    /// <summary>How fast the progress decreases while no carrier is here.</summary>
    [Authored]
    private float _revertDeliverFactor = 0.5f;

    [Authored]
    private SyncFloatVarComponent? _syncFloats;

    [Authored]
    private SyncIntVarComponent? _syncInts;

    private float _deliverTimeInside;
    private TeamId _previousDeliveryTeam = TeamId.NONE;
    private Character? _deliveryGuy;
    private readonly List<Character> _trackedCharacters = [];
    private double _nextTimeUpdateChars;

    public float Radius => _radius;

    public float GetNormalizedDeliveryProgress() => _syncFloats?.GetValue(ID_DELIVERY_PROGRESS) ?? 0;

    public bool IsHidden => GetNormalizedDeliveryProgress() < Nothing;

    protected override void OnWake()
    {
        base.OnWake();
        if (NetworkEnviroment.IsClient)
            return;
        AddEvent(EventType.OnTriggerEnter);
        AddEvent(EventType.OnTriggerExit);
        AddEvent(EventType.OnFixedUpdate);
    }

    private void TakeUp(Character character)
    {
        if (character.picker.GetItem(PickableItemType.Backpack) == null)
            return;
        if (character.GetTeamId() != _previousDeliveryTeam)
        {
            _previousDeliveryTeam = character.GetTeamId();
            _deliverTimeInside = 0;
            _syncInts?.SetValue(ID_DELIVERY_TEAM, (int)_previousDeliveryTeam);
        }
        _deliveryGuy = character;
    }

    protected internal override void OnTriggerEnterEvent(Collider other)
    {
        if (other.Object.GetAbove<Character>() is not { IsDead: false } character)
            return;
        if (!_trackedCharacters.Contains(character))
            _trackedCharacters.Add(character);
        TakeUp(character);
    }

    protected internal override void OnTriggerExitEvent(Collider other)
    {
        if (other.Object.GetAbove<Character>(true) is not { } character)
            return;
        _trackedCharacters.Remove(character);
        if (character == _deliveryGuy)
            _deliveryGuy = null;
    }

    protected internal override void OnFixedUpdateEvent()
    {
        if (Clock.Real >= _nextTimeUpdateChars)
            Scan();
        if (!_deliveryGuy.Exists())
        {
            if (_deliverTimeInside > 0)
                Show(MathF.Max(0, _deliverTimeInside - Clock.Step * _revertDeliverFactor));
            return;
        }
        Show(_deliverTimeInside + Clock.Step);
        if (_deliverTimeInside < _timeToDeliver)
            return;
        if (_deliveryGuy.picker.GetItem(PickableItemType.Backpack) is { } supply)
            BattleManager.GetAuthGameModeLogic<ScavengingGameLogic>()?.OnDelivered(_deliveryGuy, supply);
        _deliveryGuy = null;
        Show(0);
    }

    private void Scan()
    {
        _nextTimeUpdateChars = Clock.Real + ScanInterval;
        for (int i = _trackedCharacters.Count - 1; i >= 0; i--)
            if (!_trackedCharacters[i].Exists() || _trackedCharacters[i].IsDead)
            {
                if (_trackedCharacters[i] == _deliveryGuy)
                    _deliveryGuy = null;
                _trackedCharacters.RemoveAt(i);
            }
        foreach (Character character in _trackedCharacters)
            if (character.picker.GetItem(PickableItemType.Backpack) != null)
            {
                TakeUp(character);
                return;
            }
    }

    private void Show(float time)
    {
        _deliverTimeInside = time;
        _syncFloats?.SetValue(
            ID_DELIVERY_PROGRESS,
            _timeToDeliver > 0 ? MathF.Min(1, time / _timeToDeliver) : 0
        );
    }

    public void GetSceneColors(
        ScenePaletteColorSet set,
        out Color background,
        out Color fill,
        out Color glow,
        out Color letter
    )
    {
        ColorSet palette = ScenePaletteConfig.Instance.GetColorSet(set);
        ColorData plain = palette.DefaultColors,
            glowing = palette.DefaultGlow.Glow;
        bool isOurs =
            _syncInts?.GetValue(ID_DELIVERY_TEAM) == (int)(LocalPlayerState.Instance?.teamId ?? TeamId.NONE);
        background = letter = plain.NeutralColor;
        fill = plain.GetColor(isOurs, IsHidden);
        glow = glowing.GetColor(isOurs, IsHidden);
    }
}
