namespace Game.AI;

/// <summary>Somebody who has waited too long: sleeps, walks about, gets angry and strikes.</summary>
public sealed class ZombieBehaviour : AbstractBehaviour
{
    [Pending("stays within a circle")]
    public void SetDontLeaveZone(Vector3 centre, float radius) { }

    [Pending("one turn")]
    public override void UpdateLogic() { }
}
