using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests;

/// <summary>An offline match in an empty area, with AI switched off and no automatic targets.</summary>
public abstract class QuayTest : GameTest
{
    /// <summary>There are thirty metres of free ground to the east.</summary>
    protected static readonly Vector3 Quay = new(-32, 0, 6);

    protected const int Health = 5000;

    protected readonly Game.Character _owner,
        _friend,
        _enemy;

    private int _handedOut;

    /// <param name="files">Content files that replace or extend the shipped ones.</param>
    protected QuayTest(params (string Path, string Text)[] files)
    {
        if (files.Length > 0)
            Start(new() { Content = CopyContent(files) });
        EnterDockyard();
        for (int i = 0; ClientManager.Instance.State != ClientState.Playing && i < 300; i++)
            App.Frame(0.03f);
        BattleManager battle = BattleManager.Instance;
        _owner = battle.LocalCharacter!;
        _owner.Player!.forceAiControlled = true;
        foreach (BattleManager.Player player in battle.Players)
            player.DebugDisableAi = true;
        _enemy = battle.GetEnemies(_owner.GetTeamId())[0];
        // Enemies are drawn by lot, and the traits of some keep them from burning or being slowed.
        _enemy.modificators.permanentBuffImmunity.Clear();
        _friend = battle.Characters.First(c => c != _owner && c.IsFriend(_owner) && c.Object.IsActive);
        foreach (Game.Character other in NetworkEnviroment.World.GetComponents<Game.Character>()!)
            other.BattleEntity.isTarget = false;
        Run(4);
        // Keeps all others from firing at these two, wherever they are.
        foreach (Game.Character other in battle.Characters)
            if (other != _owner && other != _enemy && other.weapon.Exists())
                other.weapon.SetCanUseWeapon(true);
    }

    public override void Dispose()
    {
        ClientManager.Instance.LeaveMatch(true);
        App.Frame(0.03f);
        base.Dispose();
    }

    /// <summary>Moves a character to the test area, facing east, with full health and no buffs.</summary>
    protected static void Stand(Game.Character who, float east, float north = 0)
    {
        who.Object.Position = Quay + new Vector3(east, 0, north);
        who.Object.Angles = new(0, 90, 0);
        who.input.Direction = 90;
        who.buffLogic.Clear();
        who.Health.SetMaxValue(Health);
        who.Health.SetValue(Health, ImpactDealer.empty);
    }

    /// <summary>Gives the owner one more ability.</summary>
    protected AbstractAbility Learn(string ability)
    {
        int freeId = GetFreeIds();
        AbstractAbility skill = AbstractAbility.Spawn(
            _owner,
            new() { id = new(AbstractEnum.GetElementValueByName<AbilityIdEnum>(ability)) },
            ref freeId,
            _owner.visual.WeaponSkins
        )!;
        skill.Object.Add<Stepper>().Owner = _owner;
        return skill;
    }

    private sealed class Stepper : Component
    {
        public Game.Character Owner = null!;

        protected override void OnStep() => Object.Get<AbstractAbility>()!.UpdateLogic(Owner);
    }

    /// <summary>The first of twenty unused object ids, far above those of the level and its characters.</summary>
    protected int GetFreeIds() => 1000 + 20 * _handedOut++;

    private string CopyContent((string Path, string Text)[] files)
    {
        string copy = Path.Combine(Data, "content");
        foreach (string file in Directory.EnumerateFiles(Files.Content, "*", SearchOption.AllDirectories))
            File.Copy(file, Place(Path.GetRelativePath(Files.Content, file)));
        foreach ((string path, string text) in files)
            File.WriteAllText(Place(path), text);
        return copy;

        string Place(string path)
        {
            string place = Path.Combine(copy, path);
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            return place;
        }
    }
}
