using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>Decides when a bot moves to another position inside its zone.</summary>
public sealed class AreaPointSelectorHelper
{
    /// <summary>Seconds for which the bot keeps its position.</summary>
    public float minPointSelectionInterval = 2.5f,
        maxPointSelectionInterval = 4.5f;

    private readonly AiTimer _nextInternalSelectionPointTime = new();
    private Node? _pointToGoToInsideSelectedPoint;

    public bool ShouldSelectOtherPoint =>
        _pointToGoToInsideSelectedPoint is { isActive: false } or { isCarved: true }
        || _nextInternalSelectionPointTime.IsFinished;

    public void OnNewPointSelected(Node? node)
    {
        if (node == null)
            return;
        _pointToGoToInsideSelectedPoint = node;
        _nextInternalSelectionPointTime.Start(
            new Vector2(minPointSelectionInterval, maxPointSelectionInterval)
        );
    }
}
