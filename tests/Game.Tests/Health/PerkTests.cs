using Engine;
using KNet;

namespace Game.Tests.Health;

using Character = Game.Character;

public class PerkTests : GameTest
{
    private readonly Character _mira,
        _juno,
        _otto;

    public PerkTests()
    {
        NetworkEnviroment.Init(NetworkType.Offline, new());
        NetworkEnviroment.TimeManager.CurrentTime = 100_000;
        _mira = Person(TeamId.GANG, 0);
        _juno = Person(TeamId.GANG, 3);
        _otto = Person(TeamId.SWAT, -3);
    }

    public override void Dispose()
    {
        NetworkEnviroment.Shutdown();
        base.Dispose();
    }

    private static Character Person(TeamId team, float x)
    {
        Character person = Assets.Get<SceneObject>("characters/character").Clone().Get<Character>()!;
        person.Object.Position = new(x, 0, 0);
        person.BattleEntity.teamId = team;
        person.Health.SetMaxValue(1000);
        person.Health.Revive();
        NetworkEnviroment.TimeManager.CurrentTime += 10_000;
        return person;
    }

    private static Perk Get(string name) => Assets.Get<Perk>("perks/" + name);

    [Fact]
    public void A_trait_answers_its_events_and_counts_once()
    {
        Get("SteadyHand").ApplyPerk(_mira, PerkActivationType.KillEnemy);
        Assert.Equal(1, _mira.modificators.AccuracyMult);
        for (int i = 0; i < 2; i++)
            Get("SteadyHand").ApplyPerk(_mira, PerkActivationType.CharacterInit);
        Assert.Equal(0.8f, _mira.modificators.AccuracyMult);
        Get("WellPacked").ApplyPerk(_mira, PerkActivationType.CharacterInit);
        Assert.Equal((1080, 1080), (_mira.Health.GetValue(), _mira.Health.GetMaxValue()));
    }

    [Fact]
    public void Two_of_a_kind_are_fast_after_their_own_hits_only()
    {
        Perk fright = Get("StageFright");
        fright.ApplyPerk(_mira, PerkActivationType.CharacterInit);
        fright.ApplyPerk(_otto, PerkActivationType.CharacterInit);
        _mira.Health.SetValue(900, ImpactDealer.Physics);
        Assert.Equal((1.2f, 1), (_mira.modificators.BasicSpeed, _otto.modificators.BasicSpeed));
        Run(3.1f);
        Assert.Equal(1, _mira.modificators.BasicSpeed);
    }

    [Fact]
    public void A_reload_heals_friends_around()
    {
        foreach (Character person in (Character[])[_mira, _juno, _otto])
            person.Health.SetValue(500, ImpactDealer.Physics);
        Get("RoundForAll").ApplyPerk(_mira, PerkActivationType.ReloadWeapon);
        Assert.Equal(500, _mira.Health.GetValue());
        _mira.reload.sync.isReloading = true;
        Get("RoundForAll").ApplyPerk(_mira, PerkActivationType.ReloadWeapon);
        Assert.Equal(
            (560, 560, 500),
            (_mira.Health.GetValue(), _juno.Health.GetValue(), _otto.Health.GetValue())
        );
        // It isn't an aura, which would last.
        Assert.Null(_mira.Object.Get<AuraPerkInstance>());
    }

    [Fact]
    public void An_aura_reaches_whom_it_is_for()
    {
        Get("Captain").ApplyPerk(_mira, PerkActivationType.CharacterInit);
        Run(0.1f);
        Assert.Equal(
            (false, true, false),
            (_mira.buffLogic.HasBuff(), _juno.buffLogic.HasBuff(), _otto.buffLogic.HasBuff())
        );
        Assert.Equal(1.5f, _juno.buffLogic.GetAbilityBuffedMultiplier(BuffData.Type.HealthRegenMultiplier));
    }

    [Fact]
    public void Nothing_slows_who_is_unmoved_not_even_a_flag()
    {
        Get("Unmoved").ApplyPerk(_mira, PerkActivationType.CharacterInit);
        Assert.All(AbilitiesConfig.Instance.buffs, row =>
        {
            _mira.buffLogic.Clear();
            _mira.buffLogic.ApplyBuff(
                row.id,
                NetworkEnviroment.TimeManager.CurrentTime,
                new(_otto, null, DamageType.None)
            );
            Assert.True(_mira.buffLogic.GetBuffedValue(1, 10, BuffData.Type.Movement) >= 1);
        });
    }
}
