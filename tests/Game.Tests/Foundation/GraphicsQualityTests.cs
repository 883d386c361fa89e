/*
 * Checks how a graphics preset is chosen and what it changes. A pure function picks the preset for
 * a new phone from memory and pixels; the manager then applies it over several frames, and
 * components in a level switch objects, fog, light, shadows and materials accordingly. The tests
 * that load or build a level set the preset beforehand, so that the components find it when they
 * start.
 */
using Engine;
using Game.Tests.Services;
using Preset = Game.GraphicsQualityManager.Preset;
using VSyncMode = Game.GraphicsQualityManager.VSyncMode;

namespace Game.Tests.Foundation;

public class GraphicsQualityTests : GameTest
{
    /// <summary>
    /// The rows sit close to the limits. With 4000 of memory, 1600 x 1200 = 1,920,000 pixels still
    /// get Medium, but 1920 x 1080 = 2,073,600 get Low. On the larger screen, 7500 is still Medium
    /// and 7501 is High.
    /// </summary>
    [Theory]
    [InlineData(3499, 1280 * 720, Preset.Low)]
    [InlineData(4000, 1600 * 1200, Preset.Medium)]
    [InlineData(4000, 1920 * 1080, Preset.Low)]
    [InlineData(5500, 1920 * 1080, Preset.Medium)]
    [InlineData(7500, 1920 * 1080, Preset.Medium)]
    [InlineData(7501, 1920 * 1080, Preset.High)]
    public void A_new_phone_gets_what_its_memory_and_screen_carry(int memory, int pixels, Preset preset) =>
        Assert.Equal(
            new(preset, VSyncMode.EverySecondVBlank),
            GraphicsQualityManager.ChooseForAndroid(memory, pixels)
        );

    [Fact]
    public void A_phone_draws_fewer_pixels_on_low_levels()
    {
        Phone = new RecordedAndroid();
        // The phone must be in place before the restart, so that the game starts up on it.
        Restart();
        Camera seeing = new SceneObject("Seeing").Add<Camera>(),
            resting = new SceneObject("Resting").Add<Camera>();
        resting.IsEnabled = false;
        App.Frame(0.03f);
        LocalSettings.Instance.GraphicsQuality = Preset.Low;
        GraphicsQualityManager manager = GraphicsQualityManager.Instance;
        // Lets earlier changes settle before the handler is attached, so that the counter covers
        // what follows.
        Run(0.2f);
        int changes = 0;
        manager.OnResolutionChanged += () =>
        {
            changes++;
            // Listeners are told when the camera is back on, not in the middle of the change.
            Assert.True(seeing.IsEnabled);
        };

        GraphicsQualityManager.ApplySelectedQuality();
        List<(bool IsBusy, bool IsSeeing)> frames = [];
        do
        {
            frames.Add((manager.IsBusy, seeing.IsEnabled));
            App.Frame(0.03f);
        } while (frames.Count < 4);
        // Each pair is noted before its frame runs. The manager is busy for two frames, the camera
        // is off in the second of them, and then both are back to normal.
        Assert.Equal([(true, true), (true, false), (false, true), (false, true)], frames);
        Assert.Equal(1, changes);
        // A camera that was off before must not be switched on along with the others.
        Assert.False(resting.IsEnabled);
        Assert.Equal(
            new(
                (int)(0.7f * GraphicsQualityManager.InitalScreenWidth),
                (int)(0.7f * GraphicsQualityManager.InitalScreenHeight)
            ),
            Quality.Resolution
        );
    }

    [Theory]
    [InlineData(Preset.Low, Shadows.None)]
    [InlineData(Preset.High, Shadows.Hard)]
    [InlineData(Preset.Ultra, Shadows.Soft)]
    public void The_lights_of_a_level_throw_the_shadows_of_the_preset(Preset preset, Shadows shadows)
    {
        LocalSettings.Instance.GraphicsQuality = preset;
        EnterDockyard();
        Run(0.5f);
        List<Light> lights = [];
        Scenes.FindAll(lights);
        // The check of all lights would also pass for an empty list, so a sun has to be found
        // first.
        Assert.Contains(lights, light => light.Kind == LightKind.Sun);
        Assert.All(lights, light => Assert.Equal(shadows, light.Shadows));
    }

    /// <summary>Every quality switch is set to Medium.</summary>
    [Theory]
    [InlineData(Preset.Low, "fewer", false, true)]
    [InlineData(Preset.Medium, "fewer listed", false, true)]
    [InlineData(Preset.High, "more", true, false)]
    public void Parts_of_a_level_depend_on_the_preset(Preset preset, string active, bool hasFog, bool isFlat)
    {
        LocalSettings.Instance.GraphicsQuality = preset;
        (SceneLighting.HasFog, SceneLighting.AmbientMode) = (true, AmbientMode.Gradient);
        SceneObject more = new("more"),
            fewer = new("fewer"),
            listed = new("listed");
        // Active above Medium, so among the tested presets just at High.
        more.Add<ObjectDisablerBasedOnGraphics>().disableOnThisAndLower = Preset.Medium;
        // Goes by the expected rows: still active at Medium itself and switched off at High.
        fewer.Add<ObjectDisablerBasedOnHighGraphics>().disableOnThisAndHigher = Preset.Medium;
        // Active at the listed presets and at no others, so neither at Low nor at High.
        listed.Add<enabler_by_graphics_valid>().EnableHere = [Preset.Medium];
        SceneObject air = new("air");
        air.Add<FogDisablerBasedOnGraphics>().disableOnThisAndLower = Preset.Medium;
        air.Add<LightProbeDisablerBasedOnGraphics>().disableOnThisAndLower = Preset.Medium;
        SceneObject wall = new("wall");
        Model model = wall.Add<Model>();
        Material[] materials = [new(), new(), new()];
        MaterialSwitcherBasedOnGraphics switcher = wall.Add<MaterialSwitcherBasedOnGraphics>();
        (switcher.materialForLow, switcher.materialForMedium, switcher.materialForHigh) = (
            materials[0],
            materials[1],
            materials[2]
        );

        App.Frame(0.03f);
        Assert.Equal(
            active,
            string.Join(' ', new[] { more, fewer, listed }.Where(o => o.IsActive).Select(o => o.Name))
        );
        Assert.Equal((hasFog, isFlat), (SceneLighting.HasFog, SceneLighting.AmbientMode == AmbientMode.Flat));
        // The preset's number serves as the index, so the materials above must stay in the order
        // Low, Medium, High.
        Assert.Same(materials[(int)preset], model.SharedMaterials[0]);
    }
}
