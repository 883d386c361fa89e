/*
 * Marks the grid nodes that movable obstacles cover, so that searches don't enter them from free
 * nodes. Each update erases the previous marks, remembered in _carved, and sets new ones from the
 * colliders' current bounds. The collider list is collected again only after a Carve has been
 * enabled.
 */
namespace Game.AI;

// Dynamic obstacles.
public sealed partial class Grid
{
    private readonly List<Carve> _carvers = [];
    private readonly List<Collider> _carves = [];
    private readonly List<Node> _carved = [];

    /// <summary>Marks the nodes that dynamic obstacles block at present.</summary>
    public void UpdateCarves()
    {
        if (Carve.HasNewCarves)
            CollectCarves();
        // Without colliders, marks from the previous update must still be erased.
        if (_carves.Count == 0 && _carved.Count == 0)
            return;
        // The cached route may cross nodes whose marks change below.
        ForgetLastPath();
        foreach (Node node in _carved)
            node.isCarved = false;
        _carved.Clear();
        // Destroyed or disabled obstacles no longer block anything.
        _carves.RemoveAll(static carve => !carve.Exists());
        foreach (Collider carve in _carves)
            if (carve is { IsEnabled: true, Object.IsActiveInTree: true })
                MarkCarved(carve.Bounds);
    }

    private void CollectCarves()
    {
        Carve.HasNewCarves = false;
        _carves.Clear();
        Scenes.FindAll(_carvers);
        List<Collider> found = [];
        foreach (Carve carver in _carvers)
        {
            found.Clear();
            carver.Object.GetAll(found, carver.Children ? Engine.Search.Below : Engine.Search.Here);
            _carves.AddRange(found);
        }
    }

    private void MarkCarved(Bounds bounds)
    {
        // With cells of 1.5 and a radius of 0.5, this is 0.5: bounds from 3 to 4.5 past the corner
        // become 2.33 and 2.67, which gives rows 2 to 3.
        float shrink = _gridSize - 2 * _characterController.Radius;
        Vector3 from = (bounds.Min - Corner + new Vector3(shrink)) / _gridSize;
        Vector3 to = (bounds.Max - Corner - new Vector3(shrink)) / _gridSize;
        int lastRow = Math.Min((int)MathF.Ceiling(to.X), _rowsCount - 1);
        int lastCol = Math.Min((int)MathF.Ceiling(to.Z), _colsCount - 1);
        for (int row = Math.Max((int)MathF.Floor(from.X), 0); row <= lastRow; row++)
        for (int col = Math.Max((int)MathF.Floor(from.Z), 0); col <= lastCol; col++)
        {
            Node node = _nodes[row * _colsCount + col];
            // An obstacle wholly above a character's head or below the node's ground doesn't block
            // it.
            bool isMet =
                bounds.Max.Y >= node.position.Y
                && bounds.Min.Y <= node.position.Y + _characterController.Height;
            if (!isMet || node.isCarved)
                continue;
            node.isCarved = true;
            _carved.Add(node);
        }
    }
}
