using KNet;

namespace Game.CharacterLogic;

/// <summary>Places the character's hands on grips, for example on a steering wheel, by inverse kinematics.</summary>
public sealed class IKLogic : AbstractLogic
{
    public SyncData sync;

    /// <summary>Grips that belong to the character. They are found by name.</summary>
    [Authored]
    private SceneObject[] _ikTargets = [];

    /// <summary>The character's limbs, indexed by <see cref="Limb"/>. Only the hands are used.</summary>
    [Authored]
    private SceneObject?[] _limbs = new SceneObject?[4];

    public override void OnBegin(ref int freeNetworkId)
    {
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnAnimatorIK);
    }

    public override void OnRevive()
    {
        if (!NetworkEnviroment.IsClient)
            sync = default;
    }

    /// <summary>Places a hand on a grip, or releases it. Calls are counted, so each start needs an end.</summary>
    public void ChangeIKState(bool enable, Limb hand, string boneName)
    {
        if (NetworkEnviroment.IsClient || hand is not (Limb.LeftHand or Limb.RightHand))
            return;
        ref SyncData.State state = ref sync.leftHandState;
        if (hand == Limb.RightHand)
            state = ref sync.rightHandState;
        if (_c.CurrentControllable is { } controllable)
            Change(ref state, controllable.ikTargets, true);
        Change(ref state, _ikTargets, false);

        void Change(ref SyncData.State state, SceneObject[] grips, bool isControllableIK)
        {
            for (int i = 0; i < grips.Length; i++)
            {
                if (grips[i].Name != boneName)
                    continue;
                state.enabledCounter += enable ? 1 : -1;
                state.isEnabled = state.enabledCounter > 0;
                state.isControllableIK = isControllableIK;
                state.ikBoneIndex = i;
            }
        }
    }

    /// <summary>The grip on which a hand is placed; null if there is none.</summary>
    public SceneObject? GetIKTarget(SyncData.State state)
    {
        if (!state.isEnabled)
            return null;
        SceneObject[]? grips = state.isControllableIK ? _c.CurrentControllable?.ikTargets : _ikTargets;
        return grips != null && state.ikBoneIndex < grips.Length ? grips[state.ikBoneIndex].OrNull() : null;
    }

    protected internal override void OnAnimatorIKEvent(int layerIndex)
    {
        Place(Limb.LeftHand, sync.leftHandState);
        Place(Limb.RightHand, sync.rightHandState);

        void Place(Limb hand, SyncData.State state)
        {
            if (GetIKTarget(state) is { } grip)
                _c.Animator.PlaceHand(hand, grip.Position, 1);
        }
    }

    public override void ClientUpdate()
    {
        Turn(Limb.LeftHand, sync.leftHandState);
        Turn(Limb.RightHand, sync.rightHandState);

        void Turn(Limb hand, SyncData.State state)
        {
            if (GetIKTarget(state) is { } grip && _limbs[(int)hand] is { } limb && limb.Exists())
                limb.Rotation = grip.Rotation;
        }
    }

    public struct SyncData : IRecord
    {
        public State leftHandState;
        public State rightHandState;

        public struct State
        {
            private const int LastGrip = 3;

            public bool isEnabled;

            /// <summary>Whether the grip belongs to the vehicle or gun, and not to the character.</summary>
            public bool isControllableIK;
            public int ikBoneIndex;

            /// <summary>The number of calls that want the hand on the grip. Not sent over the network.</summary>
            public int enabledCounter;

            public void List(Fields f)
            {
                if (!f.Bool(ref isEnabled))
                    return;
                f.Bool(ref isControllableIK);
                f.Int(ref ikBoneIndex, 0, LastGrip);
            }
        }

        public void List(Fields f)
        {
            leftHandState.List(f);
            rightHandState.List(f);
        }
    }
}
