/*
 * Holds the movement state in sync, starts it as standing with normal turn speed, and passes the
 * turn speed to the animator on the client that NetworkEnviroment.IsClientBehaviour selects.
 */
using KNet;

namespace Game.CharacterLogic;

/// <summary>Whether the character runs, stands or crouches, and how fast he turns.</summary>
public sealed class MovementLogic : AbstractLogic
{
    public SyncData sync;

    public override void OnBegin(ref int freeNetworkId)
    {
        sync.turnSpeed = 1;
        sync.runPower = sync.crouchPower = 0;
        sync.stayPower = 1;
    }

    public override void OnRevive()
    {
        if (!NetworkEnviroment.IsClient)
            sync = default;
    }

    public override void ClientUpdate()
    {
        if (NetworkEnviroment.IsClientBehaviour(_c.NetworkIdentity))
            _c.Animator.Set(_c.animatorLogic.turnSpeedParam.Id, sync.isUniformTurnSpeed ? 1 : sync.turnSpeed);
    }

    public struct SyncData : IRecord
    {
        private const float Precision = 0.01f;

        public bool isCrouching;
        public bool isUniformTurnSpeed;
        public float turnSpeed;

        /// <summary>How much the weapon settings for running, standing and crouching apply. The sum is 1.</summary>
        public float runPower,
            stayPower,
            crouchPower;

        public void List(Fields f)
        {
            f.Bool(ref isCrouching);
            f.Bool(ref isUniformTurnSpeed);
            f.Float(ref turnSpeed, 6, 0, 3, Precision);
            f.Float(ref runPower, 6, 0, 1, Precision);
            f.Float(ref stayPower, 6, 0, 1, Precision);
            // The reader derives the third share instead of receiving it: run 0.3 and stay 0.5
            // give crouch 0.2. Rounding to the precision can push the two sent shares above 1,
            // such as 0.67 and 0.34, and Max then keeps crouchPower at 0.
            if (f.Fills)
                crouchPower = Math.Max(0, 1 - runPower - stayPower);
        }
    }
}
