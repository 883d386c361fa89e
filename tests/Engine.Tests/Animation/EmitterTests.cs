using System.Numerics;

namespace Engine.Tests.Animation;

public class EmitterTests : AppTest
{
    private static Emitter Make(EmitterSettings settings, SceneObject? parent = null)
    {
        Emitter emitter = new SceneObject("Smoke", parent).Add<Emitter>();
        emitter.Settings = settings;
        return emitter;
    }

    [Fact]
    public void Every_particle_comes_once_and_lives_its_time()
    {
        Emitter emitter = Make(
            new EmitterSettings
            {
                Length = 0.5f,
                Rate = 20,
                Bursts = [new Burst(0, 3), new Burst(0.25f, 4)],
                Life = new Vector2(10, 10),
            }
        );
        for (int i = 0; i < 20; i++)
            App.Frame(0.037f);
        Assert.Equal(17, emitter.Particles.Length);
        Assert.True(emitter.IsAlive);
        for (int i = 0; i < 110; i++)
            App.Frame(0.1f);
        Assert.False(emitter.IsAlive);
        Assert.False(emitter.IsPlaying);
    }

    [Fact]
    public void Stopping_lets_what_lives_die_out_children_included()
    {
        EmitterSettings smoke = new()
        {
            Loops = true,
            Rate = 50,
            Life = new Vector2(0.5f, 0.5f),
        };
        Emitter top = Make(smoke);
        Emitter below = Make(smoke, top.Object);
        App.Frame(0.1f);
        top.Stop();
        Assert.True(top.IsAlive);
        App.Frame(0.1f);
        Assert.Equal(5, below.Particles.Length);
        for (int i = 0; i < 5; i++)
            App.Frame(0.1f);
        Assert.False(top.IsAlive);

        // Deactivating and activating the object restarts it.
        top.Object.IsActive = false;
        top.Object.IsActive = true;
        App.Frame(0.1f);
        Assert.Equal(5, below.Particles.Length);
        top.Stop(clear: true);
        Assert.False(top.IsAlive);
    }

    [Fact]
    public void Particles_can_be_steered_by_their_seeds()
    {
        Emitter emitter = Make(new EmitterSettings { Life = new Vector2(1, 1), Most = 2 });
        emitter.Emit(1, new Vector3(1, 2, 3), seed: 7);
        emitter.Emit(5, new Vector3(4, 5, 6), seed: 8);
        Assert.Equal(2, emitter.Particles.Length);
        foreach (ref Particle p in emitter.Particles)
            p.Position = new Vector3(p.Seed);
        Assert.Equal(new Vector3(7), emitter.Particles[0].Position);
        Assert.Equal(new Vector3(8), emitter.Particles[1].Position);
    }
}
