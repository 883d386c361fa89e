using KNet;

namespace Game;

/// <summary>
/// A prop that deforms where bodies hit it. In the vertex colours, green selects the part and red stores its damage.
/// </summary>
public sealed class DestroyableObject
    : SyncComponent<DestroyableObject.SyncDestroyableObjectMessage>,
        IChecked
{
    /// <summary>Damage per newton.</summary>
    [Authored]
    private float _forceMultiplier = 0.1f;

    /// <summary>Blend shape i of each mesh follows the damage of part i.</summary>
    [Authored]
    private Model[] _skinnedMeshesToBend = [];

    [Authored]
    private Collider[] _destroyableParts = [];

    /// <summary>Damage of each part, from 0 to 1.</summary>
    [Authored]
    private float[] _destroyablePartsWeights = [];

    /// <summary>The green value of part 0, and the difference between neighbouring parts.</summary>
    [Authored]
    private float _colorComponentToPartIndexStep = 0.1f;

    [Authored]
    private Model[] _meshFiltersToPaint = [];

    [Authored]
    private Model[] _skinnedMeshesToPaint = [];

    private readonly List<MeshToPaint> _meshesToPaint = [];
    private bool _isWeightsChanged;

    protected override void OnAwaked()
    {
        if (_destroyableParts.Length > SyncDestroyableObjectMessage.MAX_WEIGHTS_COUNT)
            Array.Resize(ref _destroyableParts, SyncDestroyableObjectMessage.MAX_WEIGHTS_COUNT);
        _isWeightsChanged = _destroyablePartsWeights.Length > 0;
        Array.Resize(ref _destroyablePartsWeights, _destroyableParts.Length);
        IEnumerable<Model> painted = _meshFiltersToPaint.Union(_skinnedMeshesToPaint);
        foreach (Model model in painted.Union(_skinnedMeshesToBend))
        {
            if (!model.Exists() || model.Mesh is not { } shared)
                continue;
            model.Mesh = shared.Copy();
            if (painted.Contains(model))
                _meshesToPaint.Add(new(model.Mesh));
        }
    }

    protected override void OnContactBegin(Contact collision)
    {
        const float notable = 0.01f;
        if (NetworkEnviroment.IsClient)
            return;
        float damage = collision.Impulse.Length() / Clock.Step * _forceMultiplier;
        if (damage < notable)
            return;
        foreach (ContactPoint point in collision.Points)
        {
            int part = Array.IndexOf(_destroyableParts, point.Own);
            if (part >= 0)
                _destroyablePartsWeights[part] = MathF.Min(1, _destroyablePartsWeights[part] + damage);
        }
        _isWeightsChanged |= NetworkEnviroment.IsOffline;
    }

    protected override void OnLateFrame()
    {
        if (!_isWeightsChanged)
            return;
        _isWeightsChanged = false;
        foreach (Model model in _skinnedMeshesToBend)
            model.OrNull()?.Mesh?.Bend(_destroyablePartsWeights);
        foreach (MeshToPaint mesh in _meshesToPaint)
            UpdatePaintableMesh(mesh);
    }

    private void UpdatePaintableMesh(MeshToPaint mesh)
    {
        float step = _colorComponentToPartIndexStep;
        for (int i = 0; i < mesh.notPaintedVerticesCount; )
        {
            ref Color color = ref mesh.colors[mesh.indicies[i]];
            // Rounded, because vertex colours have limited precision.
            int part = (int)MathF.Round(color.G / step) - 1;
            if (part >= 0 && part < _destroyablePartsWeights.Length)
                color = color with { R = _destroyablePartsWeights[part] };
            if (color.R == 1)
                mesh.indicies[i] = mesh.indicies[--mesh.notPaintedVerticesCount];
            else
                i++;
        }
        mesh.mesh.Changed();
    }

    protected override void Capture(SyncDestroyableObjectMessage live) =>
        _destroyablePartsWeights.CopyTo(live.weights, 0);

    protected override void Show(SyncDestroyableObjectMessage from, SyncDestroyableObjectMessage to, float t)
    {
        for (int i = 0; i < _destroyablePartsWeights.Length; i++)
            _destroyablePartsWeights[i] = float.Lerp(from.weights[i], to.weights[i], t);
        _isWeightsChanged = true;
    }

    IEnumerable<string> IChecked.Check()
    {
        if (_destroyableParts.Length > SyncDestroyableObjectMessage.MAX_WEIGHTS_COUNT)
            yield return $"has {_destroyableParts.Length} parts, more than {SyncDestroyableObjectMessage.MAX_WEIGHTS_COUNT}";
        if (
            _destroyablePartsWeights.Length > 0
            && _destroyablePartsWeights.Length != _destroyableParts.Length
        )
            yield return "needs one weight per part, or none";
    }

    public sealed class SyncDestroyableObjectMessage()
        : AbstractSyncMessage(GameMessageType.SyncDestroyableObject)
    {
        public const int MAX_WEIGHTS_COUNT = 10;

        public readonly float[] weights = new float[MAX_WEIGHTS_COUNT];

        public override void List(Fields f)
        {
            for (int i = 0; i < ((DestroyableObject)owner!)._destroyableParts.Length; i++)
                f.Float(ref weights[i], 5, 0, 1, 0.01f);
        }
    }
}
