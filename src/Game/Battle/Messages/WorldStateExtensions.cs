using KNet;

namespace Game;

public static class WorldStateExtensions
{
    /// <summary>Gathers the components that the battle looks up by type.</summary>
    public static void PrepareComponents(this WorldState world)
    {
        world.PrepareComponents<BattleEntity>();
        world.PrepareComponents<Character>();
        world.PrepareComponents<Controllable>();
        world.PrepareComponents<PickableItem>();
        world.PrepareComponents<ControlPoint>();
        world.PrepareComponents<DominationPoint>();
        world.PrepareComponents<NeutralPoint>();
        world.PrepareComponents<FlagDropoffZone>();
        world.PrepareComponents<BunkerObject>();
        world.PrepareComponents<AbstractWeapon>();
        world.PrepareComponents<ScavengingSupplyArea>();
        world.PrepareComponents<ScavengingDropoffTarget>();
        world.PrepareComponents<DestructibleObjectBase>();
    }
}
