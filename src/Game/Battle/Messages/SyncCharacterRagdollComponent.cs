using KNet;

namespace Game;

/// <summary>The pose of a body that fell: how each jointed bone is turned.</summary>
public sealed class SyncCharacterRagdollComponent
    : SyncComponent<SyncCharacterRagdollComponent.SyncCharacterRagdollMessage>
{
    [Authored]
    private bool _canTeleport;

    /// <summary>Degrees.</summary>
    [Authored]
    private float _rotationDifferPrecision = 0.05f;

    [Authored]
    private int _bitsPerQuaternionFraction = 7;

    private SceneObject[] _transforms = [];

    /// <summary>The <see cref="ServerTeleporatationBit"/> of the last captured state.</summary>
    private bool _capturedBit;

    /// <summary>Each change is a teleport, see <see cref="Teleport"/>.</summary>
    public bool ServerTeleporatationBit { get; set; }

    /// <summary>
    /// Call this on the server when the pose has changed instantly: clients then don't interpolate the change. Several
    /// calls before the next state count as one, because two changes would cancel each other out.
    /// </summary>
    public void Teleport() => ServerTeleporatationBit = !_capturedBit;

    public override int GetSyncPartsCount() => _transforms.Length + 1;

    protected override void OnAwaked()
    {
        // Where others decide, the joints go and the bones only follow.
        List<Joint> joints = [];
        Object.GetAll(joints, Search.Below, true);
        _transforms = [.. joints.Select(j => j.Object).Take(SyncCharacterRagdollMessage.MaxBones)];
        PreparePhysicsComponents(true);
    }

    protected override void Capture(SyncCharacterRagdollMessage live)
    {
        live.teleporationBit = _capturedBit = ServerTeleporatationBit;
        for (int i = 0; i < _transforms.Length; i++)
            live.rotations[i] = _transforms[i].LocalRotation;
    }

    protected override void Show(SyncCharacterRagdollMessage from, SyncCharacterRagdollMessage to, float t)
    {
        if (_canTeleport && from.teleporationBit != to.teleporationBit)
            t = t > 0.99f ? 1 : 0;
        t = Math.Clamp(t, 0, 1);
        for (int i = 0; i < _transforms.Length; i++)
            _transforms[i].LocalRotation = Quaternion.Slerp(from.rotations[i], to.rotations[i], t);
    }

    public sealed class SyncCharacterRagdollMessage()
        : AbstractSyncMessage(GameMessageType.SyncCharacterRagdoll)
    {
        public const int MaxBones = 15;

        public bool teleporationBit;
        public readonly Quaternion[] rotations = new Quaternion[MaxBones];

        public override void List(Fields f)
        {
            SyncCharacterRagdollComponent body = (SyncCharacterRagdollComponent)owner!;
            if (body._canTeleport && f.Part(0, true))
                f.Bool(ref teleporationBit);
            for (int i = 0; i < body._transforms.Length; i++)
                if (f.Part(i + 1))
                    f.Rotation(
                        ref rotations[i],
                        body._bitsPerQuaternionFraction,
                        body._rotationDifferPrecision
                    );
        }
    }
}
