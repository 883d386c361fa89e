namespace Game.AI;

/// <summary>Keeps a bot moving between free positions around a centre.</summary>
public sealed class AiStayInsideArea
{
    public float minRadius;
    public float maxRadius = 3;

    /// <summary>Seconds until the next position.</summary>
    public float minPointStayTime = 0.5f;
    public float maxPointStayTime = 1.5f;

    private readonly AiTimer _next = new();
    private Vector3 _targetPosition;
    private bool _hasActivePoint;

    public bool ShouldUpdatePointByTimeout => _next.IsFinished;

    /// <summary>Sets the current position as the bot's objective.</summary>
    public bool Update(AIContext context, Vector3 centre)
    {
        if (_next.IsFinished)
        {
            _next.Start(new Vector2(minPointStayTime, maxPointStayTime));
            _hasActivePoint = NavigationManager.Instance.GetReachablePointInRange(
                centre,
                minRadius,
                maxRadius,
                out Vector3 spot
            );
            if (_hasActivePoint)
                _targetPosition = spot;
        }
        context.objectiveIsActive = true;
        context.objectivePosition = _targetPosition;
        return context.objectiveIsReachable = _hasActivePoint;
    }
}
