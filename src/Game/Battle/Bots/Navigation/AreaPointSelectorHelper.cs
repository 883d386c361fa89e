using Node = Game.AI.Grid.Node;

namespace Game.AI;

/// <summary>Tells a bot when to take another place inside its zone.</summary>
public sealed class AreaPointSelectorHelper
{
    private static readonly Vector2 SelectionInterval = new(2.5f, 4.5f);

    private readonly AiTimer _next = new();
    private Node? _node;

    public bool ShouldSelectOtherPoint =>
        _node is { isActive: false } or { isCarved: true } || _next.IsFinished;

    public void OnNewPointSelected(Node? node)
    {
        if (node == null)
            return;
        _node = node;
        _next.Start(SelectionInterval);
    }
}
