using Engine;

namespace Game.Tests.Health;

/// <summary>Modifiers that no hero's trait uses yet.</summary>
public sealed class PerkKindTests()
    : QuayTest(
        ("perks/Stout.json", Stout),
        ("perks/Frenzy.json", Frenzy),
        ("perks/Limp.json", Limp),
        ("animations/graphs/limp.json", LimpGraph)
    )
{
    private const string Stout = """
        { "Activator": "CharacterInit", "AdditionalActivators": ["KillEnemy"], "modificators": [
          { "$type": "MultHealthModificator", "mult": 1.5 },
          { "$type": "AddHealthModificator", "add": 100 }
        ] }
        """;

    private const string Frenzy = """
        { "Activator": "KillEnemy", "TurnOffByTimer": true, "TurnOffTimerSeconds": 3, "modificators": [
          { "$type": "MultBulletDamageModificator", "mult": 2 },
          { "$type": "MultFireRateModificator", "mult": 1.5 },
          { "$type": "MultBasicTurnSpeedModificator", "mult": 2 },
          { "$type": "MultMeleeAngleModificator", "mult": 2 },
          { "$type": "MultMeleeIncomeDamageModificator", "mult": 0.5 },
          { "$type": "MultWeaponSettingsEnableTimeModificator", "multStay": 2 },
          { "$type": "VFXModificator", "effect": "Overclock" },
          { "$type": "AddHealthModificator", "add": 100 }
        ] }
        """;

    private const string Limp = """
        { "Activator": "CharacterInit", "modificators": [{ "$type": "AnimatorModificator", "override": "limp" }] }
        """;

    private const string LimpGraph = """
        { "parameters": { "isHurt": 0, "isUp": 0, "isBusy": 0, "pace": 0, "rest": 0, "next": 0 }, "triggers": ["next"],
          "layers": [{ "start": "Idle",
            "states": {
              "Idle": {},
              "Stumble": { "hooks": [
                { "$type": "OnStateEnterBoolSetter", "boolName": "isHurt", "value": true },
                { "$type": "OnStateEnterTriggerSetter", "triggerName": "next" },
                { "$type": "OnStateExitFloatSetter", "floatName": "rest", "value": 2 },
                { "$type": "OnStateExitBoolSetter", "boolName": "isUp", "value": true }
              ] },
              "Hobble": { "hooks": [
                { "$type": "OnStateEnterFloatSetter", "floatName": "pace", "value": 0.5 },
                { "$type": "SubStateMachineBoolSetter", "boolName": "isBusy", "value": true }
              ] }
            },
            "transitions": [{ "from": "Idle", "to": "Stumble", "when": "!isHurt" }, { "from": "Stumble", "to": "Hobble", "when": "next" }]
          }] }
        """;

    [Fact]
    public void A_trait_brings_movements_of_its_own_whose_states_set_parameters()
    {
        Assets.Get<Perk>("perks/Limp").ApplyPerk(_owner, PerkActivationType.CharacterInit);
        Run(1);
        Animator animator = _owner.Animator;
        Assert.All(["isHurt", "isUp", "isBusy"], name =>
            Assert.True(animator.GetBool(Animator.Id(name)), name)
        );
        Assert.Equal(
            (0.5f, 2),
            (animator.GetFloat(Animator.Id("pace")), animator.GetFloat(Animator.Id("rest")))
        );
    }

    [Fact]
    public void A_factor_on_health_counts_once_and_an_addend_each_time()
    {
        Stand(_owner, 0);
        Perk stout = Assets.Get<Perk>("perks/Stout");
        stout.ApplyPerk(_owner, PerkActivationType.CharacterInit);
        stout.ApplyPerk(_owner, PerkActivationType.KillEnemy);
        Assert.Equal(Health * 3 / 2 + 200, _owner.Health.GetMaxValue());
    }

    [Fact]
    public void A_trait_with_a_timer_changes_the_fight_and_takes_everything_back()
    {
        Stand(_owner, 0);
        Stand(_enemy, 5);
        _enemy.BattleEntity.isTarget = true;
        _enemy.weapon.SetCanUseWeapon(true);
        int hit = 0;
        _enemy.Health.onValueChanged += change => hit = change.delta;
        Run(0.8f);
        (int Hit, float Pause, (float, float, float, float) Others) usual = Measure();

        Assets.Get<Perk>("perks/Frenzy").ApplyPerk(_owner, PerkActivationType.KillEnemy);
        Run(0.5f);
        Assert.InRange(hit, 2 * usual.Hit - 1, 2 * usual.Hit + 1);
        Assert.Equal(usual.Pause / 1.5f, Measure().Pause, 0.001f);
        Assert.Equal((2, 2, 0.5f, 2), Measure().Others);
        // Modifiers that can't be reverted are skipped.
        Assert.Equal(Health, _owner.Health.GetMaxValue());

        _enemy.BattleEntity.isTarget = false;
        Run(3);
        _enemy.BattleEntity.isTarget = true;
        Run(0.8f);
        Assert.Equal(usual, Measure());

        (int Hit, float Pause, (float, float, float, float) Others) Measure()
        {
            CharacterLogic.ModificatorsLogic stats = _owner.modificators;
            return (
                hit,
                _owner.weapon.PrimaryWeapon!.GetFireCooldown(_owner),
                (
                    stats.BasicTurnSpeed,
                    stats.MeleeAngleMult,
                    stats.MeleeIncomeDamageMult,
                    stats.StaySettingsEnableTimeMult
                )
            );
        }
    }
}
