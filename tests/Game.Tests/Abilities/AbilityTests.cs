using System.Numerics;
using Engine;
using Game.CharacterLogic;
using KNet;
using Skill = Game.AbstractAbility;

namespace Game.Tests.Abilities;

/// <summary>One offline match on a quiet quay: an owner, a friend beside him and an enemy before him try every ability.</summary>
[Collection("App")]
public sealed class AbilityTests : IDisposable
{
    private const int Health = 5000;
    private readonly List<string> _errors = [];
    private readonly Game.Character _owner,
        _friend,
        _enemy;
    private int _uses;

    public AbilityTests()
    {
        App.Start(new AppOptions { Seed = 1, Data = Directory.CreateTempSubdirectory("skirmaro").FullName });
        Log.Written += Note;
        ClientManager.Instance.EnterOfflineMatch(LevelsConfig.Instance.levels[0].id, TeamId.GANG, false);
        for (int i = 0; ClientManager.Instance.State != ClientState.Playing && i < 300; i++)
            App.Frame(0.03f);
        BattleManager battle = BattleManager.Instance;
        _owner = battle.LocalCharacter!;
        _owner.Player!.forceAiControlled = true;
        foreach (BattleManager.Player player in battle.Players)
            player.DebugDisableAi = true;
        _enemy = battle.GetEnemies(_owner.GetTeamId())[0];
        _friend = battle.Characters.First(c => c != _owner && c.IsFriend(_owner) && c.Object.IsActive);
        // Nobody shoots, and the others are far away.
        foreach (Game.Character other in NetworkEnviroment.World.GetComponents<Game.Character>()!)
            other.BattleEntity.isTarget = false;
        Run(4);
    }

    public void Dispose()
    {
        Log.Written -= Note;
        ClientManager.Instance.LeaveMatch(true);
        App.Frame(0.03f);
        Assert.Empty(_errors);
    }

    private void Note(LogEntry line)
    {
        if (line.Kind >= LogKind.Error)
            _errors.Add(line.Text);
    }

    private static void Run(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.03f)
            App.Frame(0.03f);
    }

    /// <summary>What a use came to.</summary>
    /// <param name="Hurt">Health that the enemy lost.</param>
    /// <param name="Healed">Health that the friend got.</param>
    /// <param name="Way">Metres that the owner covered.</param>
    private readonly record struct Outcome(
        int Hurt,
        int Healed,
        float Way,
        Game.Character Owner,
        Game.Character Enemy
    )
    {
        public bool OwnerHas(BuffData.Type type, float value) => Has(Owner, type, value);

        public bool EnemyHas(BuffData.Type type, float value) => Has(Enemy, type, value);

        private static bool Has(Game.Character who, BuffData.Type type, float value) =>
            MathF.Abs(who.buffLogic.GetBuffedValue(1, 10, type) - value) < 0.01f;
    }

    private Outcome Use(string ability, float distance, float seconds)
    {
        Stand(_owner, new(-32, 0, 6));
        Stand(_enemy, new(-32 + distance, 0, 6));
        Stand(_friend, new(-33, 0, 7));
        // Every character has more ids than it needs.
        Game.Character[] all = [.. NetworkEnviroment.World.GetComponents<Game.Character>()!];
        int freeId = all[_uses++ % all.Length].NetworkIdentity.objectId + 60 + 30 * (_uses / all.Length);
        Skill skill = Skill.Spawn(
            _owner,
            new() { id = new(AbstractEnum.GetElementValueByName<AbilityIdEnum>(ability)) },
            ref freeId,
            _owner.visual.WeaponSkins
        )!;
        skill.Object.Add<Stepper>().Owner = _owner;
        App.Frame(0.03f);
        Assert.True(skill.CanUse(_owner), ability);
        skill.Use(_owner, 1);
        Assert.False(skill.CanUse(_owner), ability);
        Run(seconds);
        Outcome outcome = new(
            Health - _enemy.Health.GetValue(),
            _friend.Health.GetValue() - Health / 2,
            _owner.Object.Position.X + 32,
            _owner,
            _enemy
        );
        skill.Object.IsActive = false;
        return outcome;

        void Stand(Game.Character who, Vector3 at)
        {
            who.Object.Position = at;
            who.Object.Angles = new(0, 90, 0);
            who.input.Direction = 90;
            who.buffLogic.Clear();
            who.Health.SetMaxValue(Health);
            who.Health.SetValue(Health, ImpactDealer.empty);
            // Who was hurt a moment ago does not recover by himself.
            if (who == _friend)
                who.Health.SetValue(Health / 2, new(_enemy, null, DamageType.Pistol));
        }
    }

    private sealed class Stepper : Component
    {
        public Game.Character Owner = null!;

        protected override void OnStep() => Object.Get<Skill>()!.UpdateLogic(Owner);
    }

    [Fact]
    public void Each_ability_does_what_its_card_says()
    {
        List<string> faults = [];
        Check("Paperweight", 8, 1.3f, o =>
            o.Hurt is > 300 and <= 520 && o.EnemyHas(BuffData.Type.Movement, 0.75f)
        );
        Check("LastBus", 8, 1, o =>
            o.OwnerHas(BuffData.Type.Movement, 1.3f) && o.OwnerHas(BuffData.Type.DashCooldownMultiplier, 0.4f)
        );
        Check("ThickSkin", 8, 1, o => o.OwnerHas(BuffData.Type.ReceivedDamageMultiplier, 0.4f));
        Check("TeaUrn", 3, 2.2f, o => o.Healed is 180 or 270 && o.Hurt == 0);
        Check("DoubleEspresso", 8, 1, o =>
            o.OwnerHas(BuffData.Type.Movement, 1.2f) && o.OwnerHas(BuffData.Type.FireConeMultiplier, 0.8f)
        );
        Check("CrateDrop", 10, 5, o => o.Hurt > 300);
        Check("HookRide", 20, 0.1f, o => o.Way is > 6 and < 7.6f);
        Check("HalfTime", 3, 0.3f, o => o.Healed == 1100 && o.Hurt == 0);
        Check("BodyCheck", 8, 0.3f, o => o.Way is > 5 and < 7 && o.EnemyHas(BuffData.Type.Movement, 0.5f));
        Check("DinnerGong", 4, 0.3f, o => o.Hurt == 1200);
        Check("PressureCooker", 3, 2.7f, o => o.Hurt is > 300 and < 1000);
        Check("Parasol", 8, 1, o => o.OwnerHas(BuffData.Type.ReceivedDamageMultiplier, 0.65f));
        Assert.Empty(faults);

        void Check(string ability, float distance, float seconds, Func<Outcome, bool> isRight)
        {
            Outcome outcome = Use(ability, distance, seconds);
            if (!isRight(outcome))
                faults.Add($"{ability}: {outcome}");
        }
    }
}
