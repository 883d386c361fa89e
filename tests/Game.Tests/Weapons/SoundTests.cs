using Engine;
using Skill = Game.AbstractAbility;

namespace Game.Tests.Weapons;

/// <summary>Weapon sounds, with the game's own sound files.</summary>
public sealed class SoundTests : QuayTest
{
    public SoundTests()
    {
        Scenes.Load("LaunchData", additive: true);
        Run(0.1f);
    }

    private static int Count(string sound)
    {
        List<SoundSource> sources = [];
        Scenes.FindAll(sources);
        return sources.Count(s => s.IsPlaying && s.Sound?.AssetName == sound);
    }

    [Fact]
    public void A_rocket_hisses_only_while_it_flies()
    {
        Stand(_owner, 0);
        Stand(_enemy, 25);
        int freeId = GetFreeIds();
        Skill skill = Skill.Spawn(
            _owner,
            new() { id = new(AbstractEnum.GetElementValueByName<AbilityIdEnum>("RomanCandle")) },
            ref freeId,
            _owner.visual.WeaponSkins
        )!;
        for (int shot = 0; shot < 2; shot++)
        {
            Assert.Equal(0, Count("RocketFlight"));
            skill.Use(_owner, 1);
            for (int i = 0; i < 50 && Count("RocketFlight") == 0; i++)
                App.Frame(0.03f);
            Assert.Equal(1, Count("RocketFlight"));
            Run(3);
        }
        Assert.Equal(0, Count("RocketFlight"));
    }

    [Theory]
    [InlineData(DamageType.Pistol, 1)]
    [InlineData(DamageType.Knife, 0)]
    [InlineData(DamageType.Buff, 0)]
    public void A_hit_by_a_gun_is_heard(DamageType type, int sounds)
    {
        Stand(_enemy, 5);
        _enemy.Health.SetValue(Health - 100, new(_owner, null, type));
        Assert.Equal(sounds, Count("HitBody"));
    }
}
