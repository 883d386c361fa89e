/*
 * Covers small components that act when their object is enabled, disabled or destroyed, when a
 * time has passed, or when the language changes. Many of them start working on activation, so the
 * tests create the object inactive, fill in the fields and then activate it. Set writes fields
 * that the tests can't reach directly. What happened is read from the sound sources, emitters and
 * positions after the game has run for a while.
 */
using System.Reflection;
using Engine;
using Utils;
using Utils.Audio;

namespace Game.Tests.Foundation;

/// <summary>Components that react to enabling and destroying of their object, and to a change of language.</summary>
public class LifeCycleTests : GameTest
{
    /// <summary>
    /// Writes a field by name, whatever its visibility, and returns the component so that calls can
    /// be nested. A name that no base type has either ends in a null reference, so renaming such a
    /// field breaks the tests that name it.
    /// </summary>
    private static T Set<T>(T component, string field, object value)
        where T : Component
    {
        const System.Reflection.BindingFlags any =
            System.Reflection.BindingFlags.Instance
            | System.Reflection.BindingFlags.NonPublic
            | System.Reflection.BindingFlags.Public;
        Type? type = component.GetType();
        // Reflection doesn't return private fields of a base class, so each type up the chain is
        // asked in turn.
        while (type!.GetField(field, any) == null)
            type = type.BaseType;
        type.GetField(field, any)!.SetValue(component, value);
        return component;
    }

    /// <summary>Whether a looped sound plays after the object was enabled, disabled and destroyed.</summary>
    [Theory]
    [InlineData(typeof(AudioPlayOnStart), true, true, true)]
    [InlineData(typeof(AudioPlayOnEnable), true, true, true)]
    [InlineData(typeof(AudioPlayOnDisable), false, true, true)]
    [InlineData(typeof(AudioStopOnDisable), true, false, false)]
    [InlineData(typeof(AudioStopOnDestroy), true, true, false)]
    public void Sounds_follow_their_object(Type type, bool whileOn, bool whileOff, bool whenGone)
    {
        Scenes.Load("LaunchData");
        App.Frame(0.03f);
        SoundSource template = new SceneObject("template").Add<SoundSource>();
        (template.Sound, template.Loops) = (Assets.Get<Sound>("Engine"), true);
        // The sound player outlives the component, so only the component can stop its sound.
        AudioClipPlayer player = new SceneObject("player").Add<AudioClipPlayer>();
        player.SetClip([template]);
        // The two components that stop a sound need one that is already playing.
        if (type.Name.StartsWith("AudioStop"))
            player.Play();
        // Inactive at first, so that the component doesn't react before its player is set below.
        SceneObject holder = new("holder") { IsActive = false };
        // The type is known at run time only, so the generic Add without parameters is looked up
        // and closed over it.
        MethodInfo add = typeof(SceneObject).GetMethod("Add", 1, [])!.MakeGenericMethod(type);
        Set((Component)add.Invoke(holder, null)!, "_player", player);

        holder.IsActive = true;
        Run(0.3f);
        Assert.Equal(whileOn, IsHeard());
        holder.IsActive = false;
        Run(0.3f);
        Assert.Equal(whileOff, IsHeard());
        holder.Destroy();
        Run(0.3f);
        // The object is already inactive when it is destroyed. This tells AudioStopOnDestroy,
        // which keeps playing until now, from AudioStopOnDisable.
        Assert.Equal(whenGone, IsHeard());

        bool IsHeard()
        {
            List<SoundSource> sources = [];
            // Playing sources are found below the audio manager, not below the player, and are
            // recognised by their sound.
            Utils.AudioManager.Instance.Object.GetAll(sources, Search.Below);
            return sources.Exists(source => source.IsPlaying && source.Sound == template.Sound);
        }
    }

    /// <summary>Missiles and other pooled objects are only deactivated.</summary>
    [Fact]
    public void A_loop_ends_with_the_object_that_plays_it()
    {
        Scenes.Load("LaunchData");
        App.Frame(0.03f);
        SoundSource template = new SceneObject("template").Add<SoundSource>();
        (template.Sound, template.Loops) = (Assets.Get<Sound>("Engine"), true);
        AudioClipPlayer player = new SceneObject("player").Add<AudioClipPlayer>();
        player.SetClip([template]);
        // Play returns the source that is really heard; the template is just a pattern and can't
        // be checked instead.
        SoundSource source = player.Play()!.clip;
        Run(0.5f);
        Assert.True(source.IsPlaying);
        player.Object.IsActive = false;
        Run(0.5f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Effects_end_after_their_time()
    {
        // All three get a life of 0.5 seconds and are checked after 0.3 and 0.8 seconds, so before
        // and after their end.
        SceneObject stopped = Effect<StopEmitterOnFinish>(),
            paused = Effect<PauseParticlesOnFinish>(),
            disabled = Effect<DisableOnFinish>();
        Run(0.3f);
        Assert.True(stopped.Get<Emitter>()!.Emits && paused.Get<Emitter>()!.IsPlaying && disabled.IsActive);
        Run(0.5f);
        // With "or" inside a negation, every one of the three must have ended.
        Assert.False(stopped.Get<Emitter>()!.Emits || paused.Get<Emitter>()!.IsPlaying || disabled.IsActive);

        static SceneObject Effect<T>()
            where T : Component, new()
        {
            SceneObject effect = new(typeof(T).Name) { IsActive = false };
            effect.Add<Emitter>();
            Set(effect.Add<T>(), "_lifeTime", 0.5f);
            effect.IsActive = true;
            return effect;
        }
    }

    [Fact]
    public void A_sound_moves_away_from_its_parent_up_to_a_distance()
    {
        SceneObject parent = new("parent") { Position = new(1, 2, 3) };
        SceneObject sound = new("sound", parent) { IsActive = false };
        MoveSoundObject mover = sound.Add<MoveSoundObject>();
        (mover.speed, mover.distance) = (10, 2);
        sound.IsActive = true;
        Run(1);
        // The parent is at 3 and the distance is 2, so the sound ends at 5. At speed 10, a frame
        // of 0.03 seconds moves it by 0.3, hence the room above 5.
        Assert.InRange(sound.Position.Z, 5, 5.4f);
    }

    [Fact]
    public void A_layout_is_flipped_while_the_language_is_Arabic()
    {
        TextsManager.Init();
        SceneObject panel = new("panel");
        panel.Add<Canvas>();
        panel.Add<HorizontalRectTransfornFlipper>();
        SceneObject row = new("row", panel);
        (UiRect.Of(row).Anchor, UiRect.Of(row).X) = (Anchor.TopLeft, 30);
        row.Add<Row>();
        UiRect first = UiRect.Of(new("first", row)),
            second = UiRect.Of(new("second", row));
        first.Size = second.Size = new(100, 50);
        SceneObject slider = new("slider", panel);
        slider.Add<Slider>();
        UiRect.Of(slider).Size = new(100, 50);
        SceneObject handle = new("handle", slider);
        (UiRect.Of(handle).Anchor, UiRect.Of(handle).Size) = (Anchor.Left, new(10, 10));
        float half = UiRect.Of(panel).Rect.Width / 2;

        // Distances of the centres from the middle of the panel.
        float[] Places() => [.. new[] { first, second, UiRect.Of(handle) }.Select(CentreOf)];
        // Goes through world space, because the rectangles have different parents and their own
        // coordinates can't be compared.
        float CentreOf(UiRect rect) => panel.ToLocal(rect.Object.ToWorld(new(rect.Rect.Center, 0))).X;

        // From the left edge, the centres are at 30 + 50 = 80 and 30 + 100 + 50 = 180; subtracting
        // half the width measures from the middle. The slider is centred, so its handle is at -50
        // + 5 = -45.
        float[] before = [80 - half, 180 - half, -45];
        Assert.Equal(before, Places());
        TextsManager.SetLanguage(TextsManager.Language.Arabic);
        // The row is mirrored, order included, but the handle stays at -45: the inside of a slider
        // is not flipped.
        Assert.Equal([half - 80, half - 180, -45], Places());
        TextsManager.SetLanguage(TextsManager.Language.German);
        // Flipping back must restore the exact places, or they would drift with each change of
        // language.
        Assert.Equal(before, Places());
    }

    /// <summary>A language setting recolours blood effects and asks for the player's age once.</summary>
    [Fact]
    public void A_language_can_censor_blood()
    {
        Assert.False(CensorshipManager.ShouldShowAgeConfirmation);
        GameConfig config = GameConfig.Instance;
        // The configuration is shared, so its entries are kept and restored even if a check fails.
        GameConfig.Censorship[] before = config.censorships;
        try
        {
            config.censorships =
            [
                new()
                {
                    // The entry applies because it names the language in use by default.
                    language = TextsManager.GetDefaultLanguage(),
                    type = CensorshipManager.ContentType.Blood,
                },
            ];
            Assert.True(CensorshipManager.ShouldShowAgeConfirmation);
            CensorshipManager.IsAgeConfirmationAsked = true;
            Assert.False(CensorshipManager.ShouldShowAgeConfirmation);
            // Skull has no entry for the language, so the effect keeps its white; blood takes the
            // green given by the component.
            Assert.Equal(Color.White, ColorOf(CensorshipManager.ContentType.Skull));
            Assert.Equal(new Color(0, 1, 0), ColorOf(CensorshipManager.ContentType.Blood));
        }
        finally
        {
            config.censorships = before;
        }

        static Color ColorOf(CensorshipManager.ContentType type)
        {
            SceneObject effect = new("effect") { IsActive = false };
            Emitter emitter = effect.Add<Emitter>();
            emitter.Settings.StartColor = new() { Color = Color.White };
            // Both the type and the replacement colour must be set before the effect is activated,
            // since the colour is read one frame later.
            ParticleSystemCensorship censorship = Set(effect.Add<ParticleSystemCensorship>(), "_type", type);
            Set(censorship, "_color", new StartColor { Color = new(0, 1, 0) });
            effect.IsActive = true;
            App.Frame(0.03f);
            return emitter.Settings.StartColor.Color;
        }
    }
}
