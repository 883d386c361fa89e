namespace Game.UI.GameScreenComponents;

/// <summary>Points at the objectives of each mode.</summary>
public sealed partial class Compass : GameScreenComponent
{
    // Distances in canvas units between an indicator and a panel, and between two indicators.
    private const float Margin = 16;
    private const float Spacing = 50;

    // An indicator fades between these distances from the player's character, in canvas units, or it would cover him
    // where he has to stand.
    private const float FadeStart = 90;
    private const float FadeEnd = 50;
    private const float LeastOpacity = 0.2f;
    private const float ChestHeight = 1.1f;

    /// <summary>Template for indicators that are created on demand.</summary>
    [Authored]
    private CompassIndicator _compassIndicatorTemplate = null!;

    /// <summary>Used for the money case, a bunker or a cart.</summary>
    [Authored]
    private CompassIndicator _moneyCaseIndicator = null!;

    /// <summary>One per point, in the level's order.</summary>
    [Authored]
    private CompassPointIndicator[] _pointIndicators = [];

    [Authored]
    private CompassPointIndicator? _zoneControlIndicator;

    [Authored]
    private CompassIndicator[] _ctfIndicators = [];

    [Authored]
    private UiRect _canvasRectTransform = null!;

    /// <summary>Its anchors limit the area for indicators.</summary>
    [Authored]
    private UiRect _compasRoot = null!;

    /// <summary>Parts of the HUD that indicators must not cover.</summary>
    [Authored]
    private UiRect[] _panels = [];

    /// <summary>The same points in a fixed row.</summary>
    [Authored]
    private ControlPointIndicator[] _controlPointIndicatorList = [];

    /// <summary>Colour of the flag that an enemy carries.</summary>
    [Authored]
    private Color _enemyColor = Color.White;

    [Authored]
    private Color _goalColor = Color.White;

    private bool _areReadoutsSwapped;
    private readonly List<CompassIndicator> _indicatorCache = [];
    private readonly List<Vector3> _tempTargets = [];
    private Vector2? _character;
    private InGameInfo? _inGameInfo;
    private TeamMovableObject? _cartObject;

    public CompassPointIndicator[] PointIndicators => _pointIndicators;
    public CompassPointIndicator? ZoneControlIndicator => _zoneControlIndicator;
    public Camera? compassCamera => BattleCamera;
    public UiRect canvasRectTransform => _canvasRectTransform;
    public UiRect compassRoot => _compasRoot;
    public InGameInfo? InGameInfo =>
        _inGameInfo.Exists() ? _inGameInfo : _inGameInfo = Scenes.Find<InGameInfo>();

    public override void Init()
    {
        _moneyCaseIndicator.Init();
        foreach (CompassIndicator indicator in _ctfIndicators)
            indicator.Init();
        foreach (CompassPointIndicator indicator in _pointIndicators)
            indicator.Init();
        _zoneControlIndicator.OrNull()?.Init();
    }

    public override void OnScreenEnable(Character? target)
    {
        Switch(_moneyCaseIndicator, false);
        if (UIConfig.Instance.GetMissionTypeIcons(BattleManager.Instance.MissionType).swatSprite is { } goal)
            _moneyCaseIndicator.alertImage.Sprite = goal;
        foreach (CompassPointIndicator indicator in _pointIndicators)
            indicator.OnScreenEnable();
        _zoneControlIndicator.OrNull()?.OnScreenEnable();
        foreach (CompassIndicator indicator in _indicatorCache)
            indicator.Object.IsActive = false;
        // Left over if the previous battle had another mode.
        foreach (CompassIndicator indicator in _ctfIndicators)
            Switch(indicator, false);
        foreach (ControlPointIndicator readout in _controlPointIndicatorList)
            readout.Object.IsActive = false;
        _tempTargets.Clear();
        _suppliesNotice = "";
    }

    public override void OnBattleLeft()
    {
        _cartObject = null;
        foreach (CompassPointIndicator indicator in _pointIndicators)
            indicator.ControlPoint = null;
        if (_zoneControlIndicator.Exists())
            _zoneControlIndicator.ControlPoint = null;
    }

    public override void UpdateComponent(Character? target, bool immediately)
    {
        BattleManager battle = BattleManager.Instance;
        if (battle.IsGameFinished || !KNet.NetworkEnviroment.World.IsActive)
            return;
        _character =
            target.Exists() && compassCamera is { } camera
                ? OnCanvas(camera.ToView(target.Object.Position + new Vector3(0, ChestHeight, 0)))
                : null;
        switch (battle.MissionType)
        {
            case LevelData.MissionType.Deathmatch:
                UpdateBag(target);
                break;
            case LevelData.MissionType.Control:
            case LevelData.MissionType.Domination:
            case LevelData.MissionType.CapturePoints:
                UpdateControlPoints<ControlPoint>(target);
                break;
            case LevelData.MissionType.Assault:
                UpdateEnemyBunker(target);
                break;
            case LevelData.MissionType.Delivery:
                UpdateCart(target);
                break;
            case LevelData.MissionType.CaptureTheFlag:
                UpdateFlags(target);
                break;
            case LevelData.MissionType.Scavenging:
                UpdateScavengingObjectives(target);
                break;
            // A single zone needs no letter.
            case LevelData.MissionType.ZoneControl when Find<ControlPoint>() is { Count: > 1 }:
                UpdateControlPoints<ControlPoint>(target, useSingleColor: true);
                break;
            case LevelData.MissionType.ZoneControl:
                UpdateZoneControl<ControlPoint>(target);
                break;
            case LevelData.MissionType.Tutorial:
                break;
            case var mode:
                throw new NotSupportedException(
                    $"The compass doesn't know the objectives of the mode {mode}"
                );
        }
    }

    private static List<T>? Find<T>()
        where T : class => KNet.NetworkEnviroment.World.GetComponents<T>();

    private static void Switch(CompassIndicator indicator, bool on) => indicator.root.Object.IsActive = on;

    private static Character? CarrierOf(PickableItem item) =>
        (item.syncData.collector as Component).OrNull()?.Object.Get<Character>();

    public bool ApplyPosition(CompassIndicator indicator, Vector3 targetPosition) =>
        indicator.ApplyPosition(targetPosition, this);

    /// <param name="at">Canvas units from the centre.</param>
    public Vector2 KeepClear(Vector2 at) =>
        OnScreenIconsPositionHelper.KeepClear(at, _canvasRectTransform, _panels, Margin);

    public float GetOpacity(UiRect indicator)
    {
        if (_character is not { } character)
            return 1;
        Vector2 middle = _canvasRectTransform
            .Object.ToLocal(indicator.Object.ToWorld(new(indicator.Rect.Center, 0)))
            .AsVector2();
        float distance = Vector2.Distance(middle - _canvasRectTransform.Rect.Center, character);
        return Math.Clamp((distance - FadeEnd) / (FadeStart - FadeEnd), LeastOpacity, 1);
    }

    /// <summary>Converts view coordinates to canvas units from the centre.</summary>
    private Vector2 OnCanvas(Vector3 view) =>
        (new Vector2(view.X, view.Y) - new Vector2(0.5f)) * _canvasRectTransform.Rect.Size;

    private void Point(CompassIndicator indicator, Vector3 at, bool show)
    {
        ApplyPosition(indicator, at);
        indicator.mainCanvasGroup.SetActive(show);
        // The indicator is beside its target instead of over it, so the arrow is needed even if the target is visible.
        indicator.arrowCanvasGroup.SetActive(true);
        indicator.ApplyIconColor();
    }

    /// <summary>The carrier of the case doesn't need an indicator.</summary>
    public void UpdateBag(Character? target)
    {
        bool isThere = target.Exists() && Find<PickableItem>() is { Count: 1 };
        Switch(_moneyCaseIndicator, isThere);
        if (!isThere)
            return;
        PickableItem item = Find<PickableItem>()![0];
        Point(_moneyCaseIndicator, item.Object.Position, CarrierOf(item) != target);
    }

    public void UpdateEnemyBunker(Character? target)
    {
        bool isThere = target.Exists() && Find<BunkerObject>() is { Count: 2 };
        Switch(_moneyCaseIndicator, isThere);
        if (!isThere || target!.GetTeamId() is not (TeamId.GANG or TeamId.SWAT))
            return;
        List<BunkerObject> bunkers = Find<BunkerObject>()!;
        int theirs = target.GetTeamId() == TeamId.GANG ? 0 : 1;
        Paint(bunkers[theirs], new(1, 0, 0));
        Paint(bunkers[1 - theirs], new(0, 0, 1));
        Point(_moneyCaseIndicator, bunkers[theirs].Object.Position, true);

        static void Paint(BunkerObject bunker, Color color) =>
            bunker.Object.GetAbove<BunkerHealth>()?.SetColor(color);
    }

    public void UpdateCart(Character? target)
    {
        if (!_cartObject.Exists())
            _cartObject = Scenes.Find<TeamMovableObject>();
        bool isThere = target.Exists() && _cartObject.Exists();
        Switch(_moneyCaseIndicator, isThere);
        if (isThere)
            Point(_moneyCaseIndicator, _cartObject!.Object.Position, true);
    }

    /// <summary>
    /// Always points at the own flag, and at the other one only while it is carried. If the player carries the own
    /// flag, points at its base.
    /// </summary>
    public void UpdateFlags(Character? target)
    {
        List<PickableItem>? items = Find<PickableItem>();
        if (items is not { Count: 2 } || !target.Exists())
        {
            foreach (CompassIndicator indicator in _ctfIndicators)
                Switch(indicator, false);
            return;
        }
        for (int i = 0; i < Math.Min(items.Count, _ctfIndicators.Length); i++)
        {
            PickableItem item = items[i];
            bool isOwn = item.syncData.team == target.GetTeamId(),
                isCarrier = CarrierOf(item) == target;
            bool show = isOwn ? !isCarrier : item.syncData.pickedUp;
            Vector3 at = item.Object.Position;
            if (isOwn && isCarrier)
                foreach (FlagDropoffZone zone in Find<FlagDropoffZone>() ?? [])
                    if (zone.syncData.team == target.GetTeamId())
                        (at, show) = (zone.Object.Position, true);
            if (show)
                Switch(_ctfIndicators[i], true);
            _ctfIndicators[i].alertColor = isOwn ? _goalColor : _enemyColor;
            Point(_ctfIndicators[i], at, show);
        }
    }

    public void UpdateControlPoints<T>(Character? target, bool useSingleColor = false)
        where T : class
    {
        List<T>? points = Find<T>();
        for (int i = 0; i < _pointIndicators.Length; i++)
        {
            bool isUsed = i < (points?.Count ?? 0);
            _pointIndicators[i].Object.IsActive = isUsed;
            if (isUsed)
                _pointIndicators[i].UpdateIndicator(points![i], target, this, useSingleColor);
            if (isUsed && i < _controlPointIndicatorList.Length)
                _controlPointIndicatorList[i].CopyDataFromCompassPoint(_pointIndicators[i]);
        }
        if (points == null)
            return;
        // Moving one indicator can make it overlap another.
        for (int pass = 0; pass < 3; pass++)
            SpreadPointIndicators();
        SwapPosPoint_BC(target);
    }

    /// <summary>
    /// Separates the indicators of points in the same direction, which would hide each other's letters.
    /// </summary>
    private void SpreadPointIndicators()
    {
        for (int i = 0; i < _pointIndicators.Length; i++)
        for (int k = 0; k < i; k++)
        {
            CompassPointIndicator one = _pointIndicators[i],
                other = _pointIndicators[k];
            if (!one.IsAtEdge || !other.IsAtEdge)
                continue;
            Vector2 way = one.root.AnchoredPosition - other.root.AnchoredPosition;
            float distance = way.Length();
            if (distance >= Spacing)
                continue;
            Vector2 step = (distance > 0 ? way / distance : Vector2.UnitX) * (Spacing - distance) / 2;
            one.root.AnchoredPosition += step;
            other.root.AnchoredPosition -= step;
        }
    }

    /// <summary>Orders points B and C as the player's team sees them from its side of the level.</summary>
    public void SwapPosPoint_BC(Character? target)
    {
        if (!target.Exists() || _areReadoutsSwapped == (target.GetTeamId() != TeamId.GANG))
            return;
        _areReadoutsSwapped = !_areReadoutsSwapped;
        if (
            Array.Find(_controlPointIndicatorList, row => row.Object.Name == "PointB") is { } b
            && Array.Find(_controlPointIndicatorList, row => row.Object.Name == "PointC") is { } c
        )
            (b.Object.Index, c.Object.Index) = (c.Object.Index, b.Object.Index);
    }

    public void UpdateZoneControl<T>(Character? target)
        where T : class
    {
        if (!_zoneControlIndicator.Exists())
            return;
        T? zone = Find<T>()?.FirstOrDefault();
        _zoneControlIndicator.Object.IsActive = zone != null;
        if (zone == null)
            return;
        // Keeps the icon from the layout instead of the point's letter.
        _zoneControlIndicator.IsControlPointIconSet = true;
        _zoneControlIndicator.UpdateIndicator(zone, target, this, true);
    }

    public void SetPointIndicatorsVisible(bool visible)
    {
        foreach (CompassPointIndicator indicator in _pointIndicators)
            indicator.Object.IsActive = visible;
    }
}
