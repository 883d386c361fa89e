/*
 * Describes one effect by its id, place, rotation and scale.
 */
using KNet;

namespace Game;

/// <summary>An effect that every player should see.</summary>
public sealed class GamePlayFxMessage() : AbstractMessage(GameMessageType.GamePlayFx)
{
    public const int MAX_FX_ID = 255;

    public FxId fxId;
    public Vector3 location;
    public Quaternion quaternion = Quaternion.Identity;
    public float scale;

    public override void List(Fields f)
    {
        // The id goes through a local int, which f.Int can fill by reference; a new FxId then
        // takes over the result, within 0 to 255.
        int id = fxId.value;
        f.Int(ref id, 0, MAX_FX_ID);
        fxId = new(id);
        f.Location(ref location);
        f.Rotation(ref quaternion, 8);
        f.Float(ref scale, 6, 0, 32);
    }
}
