using KNet;

namespace Game.CharacterLogic;

/// <summary>Holds the hands to grips.</summary>
public sealed class IKLogic : AbstractLogic
{
    public SyncData sync;

    /// <summary>The character's own grips, found by name.</summary>
    [Authored]
    private SceneObject[] _ikTargets = [];

    [Authored]
    private SceneObject?[] _limbs = new SceneObject?[4];

    [Pending("holds a hand to a grip, or lets go")]
    public void ChangeIKState(bool enable, Limb hand, string boneName) { }

    [Pending("the grip of a hand")]
    public SceneObject? GetIKTarget(SyncData.State state) => null;

    public struct SyncData : IRecord
    {
        public State leftHandState;
        public State rightHandState;

        public struct State
        {
            public bool isEnabled;

            /// <summary>The grip belongs to the vehicle or gun.</summary>
            public bool isControllableIK;
            public int ikBoneIndex;

            /// <summary>Requests that are open; not sent.</summary>
            public int enabledCounter;
        }

        [Pending("its fields in wire order")]
        public void List(Fields f) { }
    }
}
