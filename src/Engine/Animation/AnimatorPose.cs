using System.Numerics;

namespace Engine;

/// <summary>
/// The pose of an animator's bones, evaluated lazily. It depends only on the values saved at the animator's last
/// update, so it is the same whenever it is evaluated.
/// </summary>
internal sealed class AnimatorPose : IPoseSource
{
    /// <summary>The bones of each limb, in the order of <see cref="Limb"/>.</summary>
    public static readonly (string Upper, string Lower, string End)[] LimbBones =
    [
        ("LeftThigh", "LeftShin", "LeftFoot"),
        ("RightThigh", "RightShin", "RightFoot"),
        ("LeftArm", "LeftForearm", "LeftHand"),
        ("RightArm", "RightForearm", "RightHand"),
    ];

    // Buffer reused by all animators.
    private static BonePose[] _poses = new BonePose[64];
    private static readonly List<(BoundClip? Clip, float Time, float Share, int Layer)> Parts = [];

    private readonly Animator _animator;
    private readonly AnimatorGraph _graph;
    private readonly Rig _rig;
    private readonly (Vector3 At, float Weight)[] _hands = new (Vector3, float)[4];
    private readonly (int Bone, float Weight)[] _grips = new (int, float)[4];
    private bool _isDue;
    private bool _isEager;

    public AnimatorPose(Animator animator, AnimatorGraph graph)
    {
        _animator = animator;
        _graph = graph;
        _rig = new Rig(animator.Object, graph.Bones);
        for (int i = 0; i < _rig.Count; i++)
        {
            if (_rig[i] is not { } bone)
                continue;
            // UI layout needs its change notifications immediately.
            if (bone.PoseSource is null)
                bone.PoseSource = this;
            else
                _isEager = true;
        }
    }

    public void Release()
    {
        _isDue = false;
        for (int i = 0; i < _rig.Count; i++)
        {
            if (_rig[i] is not { } bone)
                continue;
            _rig.Put(i, BonePose.Rest);
            if (bone.PoseSource == this)
                bone.PoseSource = null;
        }
    }

    /// <summary>Marks the pose as outdated; it is evaluated when a bone is read next.</summary>
    public void Expect()
    {
        _isDue = true;
        if (_isEager)
        {
            UpdatePose();
            return;
        }
        for (int i = 0; i < _rig.Count; i++)
            _rig[i]?.ExpectPose();
    }

    public void ForgetHands() => Array.Clear(_hands);

    public void PlaceHand(Limb limb, Vector3 at, float weight) =>
        _hands[(int)limb] = (_animator.Object.ToLocal(at), Math.Clamp(weight, 0, 1));

    public void Written() { }

    public void TreeChanged() { }

    public void UpdatePose()
    {
        if (!_isDue)
            return;
        // Cleared first, because evaluating the pose reads the bones.
        _isDue = false;
        if (_poses.Length < _rig.Count)
            _poses = new BonePose[_rig.Count * 2];
        Span<BonePose> poses = _poses.AsSpan(0, _rig.Count);
        poses.Fill(BonePose.Rest);
        Array.Clear(_grips);
        foreach (LayerPlayback layer in _animator.Layers)
        {
            float weight = Math.Clamp(layer.ShownWeight, 0, 1);
            if (weight > 0)
                PutLayer(layer, weight, poses);
        }
        for (int i = 0; i < poses.Length; i++)
            _rig.Put(i, poses[i]);
        for (int i = 0; i < _grips.Length; i++)
        {
            if (_grips[i].Weight > 0 && _rig[_grips[i].Bone] is { } grip)
                Reach(LimbBones[i], _animator.Object.ToLocal(grip.Position), _grips[i].Weight);
        }
        for (int i = 0; i < _hands.Length; i++)
        {
            if (_hands[i].Weight > 0)
                Reach(LimbBones[i], _hands[i].At, _hands[i].Weight);
        }
    }

    private void PutLayer(LayerPlayback layer, float weight, Span<BonePose> poses)
    {
        ReadOnlySpan<PlayingState> shown = layer.Shown;
        Parts.Clear();
        for (int i = 0; i < shown.Length; i++)
        {
            ref readonly PlayingState p = ref shown[i];
            if (p.State.Mix is { } mix)
            {
                foreach ((BoundClip clip, float share) in mix.Share(p.X, p.Y))
                    Parts.Add((clip, clip.Wrap(p.Phase), share, i));
            }
            else
                Parts.Add((p.Clip, p.Clip?.Wrap(p.Phase) ?? 0, 1, i));
        }

        if (!layer.Layer.Adds)
            PutGrips(shown, weight);
        HashSet<string>? mask = layer.Layer.Mask;
        for (int bone = 0; bone < poses.Length; bone++)
        {
            if (mask != null && !mask.Contains(_graph.Bones[bone]))
                continue;
            BonePose below = layer.Layer.Adds ? BonePose.Rest : poses[bone];
            BonePose result = below;
            int part = 0;
            for (int i = 0; i < shown.Length; i++)
            {
                BonePose state = below;
                float sum = 0f;
                for (; part < Parts.Count && Parts[part].Layer == i; part++)
                {
                    (BoundClip? clip, float time, float share, _) = Parts[part];
                    sum += share;
                    ClipTrack? track = clip?[bone];
                    state = BonePose.Mix(state, track == null ? below : track.At(time), share / sum);
                }
                Turn(shown[i], bone, ref state);
                result = i == 0 ? state : BonePose.Mix(result, state, shown[i].Shows);
            }
            poses[bone] = layer.Layer.Adds
                ? poses[bone].Plus(BonePose.Mix(BonePose.Rest, result, weight))
                : BonePose.Mix(poses[bone], result, weight);
        }
    }

    private void PutGrips(ReadOnlySpan<PlayingState> shown, float weight)
    {
        for (int limb = 0; limb < _grips.Length; limb++)
        {
            ref (int Bone, float Weight) grip = ref _grips[limb];
            float result = grip.Weight;
            int part = 0;
            for (int i = 0; i < shown.Length; i++)
            {
                float state = 0f;
                float sum = 0f;
                for (; part < Parts.Count && Parts[part].Layer == i; part++)
                {
                    (BoundClip? clip, _, float share, _) = Parts[part];
                    int bone = clip?.Grip(limb) ?? BoundClip.Unchanged;
                    sum += share;
                    if (bone >= 0)
                        grip.Bone = bone;
                    float holds =
                        bone == BoundClip.Unchanged ? grip.Weight
                        : bone == BoundClip.Released ? 0
                        : 1;
                    state += (holds - state) * share / sum;
                }
                result = i == 0 ? state : result + (state - result) * shown[i].Shows;
            }
            grip.Weight += (result - grip.Weight) * weight;
        }
    }

    private static void Turn(in PlayingState playing, int bone, ref BonePose pose)
    {
        List<Bend> bends = playing.State.Bends;
        for (int i = 0; i < bends.Count; i++)
        {
            if (bends[i].BoneIndex == bone)
                pose.Turn = BonePose.FromDegrees(bends[i].Turn * playing.Bends[i]) * pose.Turn;
        }
    }

    /// <summary>
    /// Two-bone inverse kinematics: moves the end of a limb to a point and keeps the side to which it already bends.
    /// </summary>
    private void Reach((string Upper, string Lower, string End) limb, Vector3 at, float weight)
    {
        if (
            Bone(limb.Upper) is not { } upper
            || Bone(limb.Lower) is not { } lower
            || Bone(limb.End) is not { } end
        )
            return;
        (Vector3 from, Vector3 joint, Vector3 tip) = (upper.Position, lower.Position, end.Position);
        Vector3 goal = Vector3.Lerp(tip, _animator.Object.ToWorld(at), weight);
        float a = Vector3.Distance(from, joint),
            b = Vector3.Distance(joint, tip);
        Vector3 way = goal - from;
        float length = Math.Clamp(way.Length(), MathF.Abs(a - b) + 0.001f, a + b - 0.001f);
        if (way.LengthSquared() < 1e-8f)
            return;
        way = Vector3.Normalize(way);
        Vector3 side = joint - from;
        side -= way * Vector3.Dot(side, way);
        if (side.LengthSquared() < 1e-8f)
            side = Vector3.Cross(way, upper.Right);
        side = Vector3.Normalize(side);
        float along = (a * a - b * b + length * length) / (2 * length);
        float outward = MathF.Sqrt(MathF.Max(0, a * a - along * along));
        Vector3 newJoint = from + way * along + side * outward;
        upper.Rotation = Ease.FromTo(joint - from, newJoint - from) * upper.Rotation;
        lower.Rotation =
            Ease.FromTo(end.Position - lower.Position, from + way * length - lower.Position) * lower.Rotation;
    }

    private SceneObject? Bone(string name)
    {
        int i = _graph.Bones.IndexOf(name);
        return i < 0 ? null : _rig[i];
    }
}
