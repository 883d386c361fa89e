using Engine;
using Game.UI;
using Game.UI2;

namespace Game.Tests;

public class WidgetTests : GameTest
{
    private static SceneObject Element()
    {
        SceneObject canvas = new("Canvas");
        canvas.Add<Canvas>();
        return new("Element", canvas);
    }

    /// <summary>Each graphic returns to its own opacity, and a fade that is reversed midway continues from there.</summary>
    [Fact]
    public void Groups_fade_to_what_was_authored()
    {
        SceneObject element = Element();
        Image image = element.Add<Image>();
        image.Color = new(1, 1, 1, 0.5f);
        FadeGroup group = element.Add<FadeGroup>();
        Assert.Equal(0, image.Color.A);
        Assert.False(image.IsTarget);
        group.SetActive(true);
        App.Frame(0.05f);
        Assert.InRange(image.Color.A, 0.2f, 0.3f);
        group.SetActive(false);
        App.Frame(0.01f);
        Assert.InRange(image.Color.A, 0.01f, 0.25f);
        group.SetActive(true, true);
        Assert.Equal(0.5f, image.Color.A);
    }

    [Fact]
    public void Marked_elements_keep_off_the_sides_of_the_window()
    {
        SceneObject element = Element();
        UiRect rect = element.Get<UiRect>() ?? element.Add<UiRect>();
        Author(element.Add<SafeAreaUIScaler>(), "_resizeMethod", SafeAreaUIScaler.ResizeMethod.Resize);
        element.Parent!.Add<SafeAreaScaler>();
        Assert.Equal(10, rect.AnchorMin.X * App.ScreenSize.X, 0.01f);
        Assert.Equal(10, (1 - rect.AnchorMax.X) * App.ScreenSize.X, 0.01f);
        Assert.Equal((0, 1), (rect.AnchorMin.Y, rect.AnchorMax.Y));
    }

    /// <summary>The first words are at the right end of the top line.</summary>
    [Fact]
    public void Arabic_is_read_from_the_right_and_from_the_top()
    {
        TextsManager.Init();
        TextsManager.SetLanguage(TextsManager.Language.Arabic);
        SceneObject element = Element();
        CustomText text = element.Add<CustomText>();
        Author(text, "_flipAnchorsWhenArabic", true);
        element.Get<UiRect>()!.Size = new(120, 400);
        (text.Align, text.Size, text.Value) = (Align.UpperLeft, 20, "واحد اثنان ثلاثة أربعة خمسة ستة سبعة");
        TextLayout layout = text.Layout;
        Assert.True(layout.Lines.Count > 2);
        Assert.Equal(0, layout.LineOf(0));
        Assert.Equal(layout.Lines.Count - 1, layout.LineOf(text.Value.Length - 1));
        Assert.True(layout.X(0) > layout.X(5));
        Assert.All(layout.Lines, line => Assert.Equal(120, line.Left + line.Width, 1f));
    }

    private static T Below<T>(SceneObject parent)
        where T : Component, new() => new SceneObject(typeof(T).Name, parent).Add<T>();

    [Fact]
    public void A_skin_slot_draws_its_outfit_and_tells_whether_it_is_worn()
    {
        Scenes.Load("Lobby");
        Run(0.5f);
        SceneObject element = Element();
        element.Add<Image>().Rect.Size = new(120, 160);
        SkinSlot slot = element.Add<SkinSlot>();
        (Picture picture, Text title, Text state) = (
            Below<Picture>(element),
            Below<Text>(element),
            Below<Text>(element)
        );
        (SceneObject selected, SceneObject locked) = (new("Selected", element), new("Locked", element));
        Author(slot, "_rawImage", picture);
        Author(slot, "_title", title);
        Author(slot, "_subtitle", state);
        Author(slot, "_selected", selected);
        Author(slot, "_locked", locked);
        Author(slot, "_colors", new[] { UiKit.Ink, UiKit.Green, UiKit.Red });
        Author(slot, "_states", new[] { "skins_wear", "equipment_worn", "hero_not_hired" });

        slot.SetData(GameDataConfig.Instance.heroSkins[0], SkinSlot.State.Used);
        Run(0.5f);
        Assert.Equal(("Worn now", true, false), (state.Value, selected.IsActive, locked.IsActive));
        Assert.Equal((120, 160), (picture.Texture!.Width, picture.Texture.Height));
        slot.SetState(SkinSlot.State.Locked);
        Assert.Equal((UiKit.Red, false, true), (state.Color, selected.IsActive, locked.IsActive));
    }

    [Fact]
    public void A_number_of_a_hero_forgets_its_next_value_at_the_top_level()
    {
        SceneObject element = Element();
        CharScreenStat row = element.Add<CharScreenStat>();
        (Image arrow, Text next) = (Below<Image>(element), Below<Text>(element));
        Author(row, "_statIcon", Below<Image>(element));
        Author(row, "_statName", Below<Text>(element));
        Author(row, "_statValue", Below<Text>(element));
        Author(row, "_nextIcon", arrow);
        Author(row, "_nextValue", next);
        row.SetData(null, "Health", "1200", "1224");
        Assert.Equal((true, "1224"), (arrow.Object.IsActive, next.Value));
        row.SetData(null, "Health", "1656", null);
        Assert.Equal((false, ""), (arrow.Object.IsActive, next.Value));
    }

    [Fact]
    public void A_tween_waits_moves_and_can_be_turned_back()
    {
        SceneObject element = Element();
        UiRect rect = element.Get<UiRect>() ?? element.Add<UiRect>();
        AnimatedRectTransform tween = element.Add<AnimatedRectTransform>();
        tween.SetStart(new(10, 0));
        tween.SetFinish(new(110, 0));
        tween.Play(0.3f);
        Assert.Equal(10, rect.X);
        Run(0.15f);
        Assert.InRange(rect.X, 40, 80);
        Run(0.3f);
        Assert.Equal(110, rect.X);
        tween.PlayAllBackwards();
        Run(0.5f);
        Assert.Equal(10, rect.X);
    }

    [Fact]
    public void Aligned_elements_stay_centred_when_one_is_left_out()
    {
        SceneObject row = Element();
        UiRect root = row.Get<UiRect>() ?? row.Add<UiRect>();
        root.Size = new(300, 40);
        List<RectTransformAlignerElement> elements = [];
        for (int i = 0; i < 3; i++)
        {
            SceneObject child = new("E" + i, row);
            child.Add<UiRect>().Size = new(50, 40);
            elements.Add(child.Add<RectTransformAlignerElement>());
        }
        RectTransformAligner aligner = row.Add<RectTransformAligner>();
        Author(aligner, "_type", RectTransformAligner.AlignType.Horizontal);
        aligner.Align();
        Assert.Equal([75, 125, 175], elements.Select(e => e.RectTransform.X));
        elements[0].Ignore = true;
        Assert.Equal([100, 150], elements.Skip(1).Select(e => e.RectTransform.X));
    }

    /// <summary>The rest of a gain is animated even if an event handler pauses the full bar, or frames are slow.</summary>
    [Theory]
    [InlineData(0.02f)]
    [InlineData(5f)]
    public void A_bar_goes_on_past_its_top(float frame)
    {
        SceneObject root = Element();
        ProgressBar bar = root.Add<ProgressBar>();
        Author(bar, "_rootRectTransform", root.Get<UiRect>() ?? root.Add<UiRect>());
        foreach (string image in (string[])["_barImageInner", "_barImageOuter", "_barImageRed"])
            Author(bar, image, new SceneObject(image, root).Add<Image>());
        int tops = 0,
            ends = 0;
        bar.OnBarMax += _ =>
        {
            tops++;
            bar.Stop();
        };
        bar.OnBarFinish += _ => ends++;
        bar.Init(0.5f);
        bar.SetDelta(1.75f);
        for (int i = 0; i < 100; i++)
            App.Frame(frame);
        Assert.Equal((2, 1), (tops, ends));
        Assert.Equal(0.25f, bar.BarProgress, 3);
    }

    [Theory]
    [InlineData(0.3f, -0.3f, 0)]
    [InlineData(0.3f, -1.3f, 0)]
    [InlineData(0.3f, -0.5f, 0.8f)]
    public void A_loss_that_ends_at_a_lower_end_empties_the_bar(float start, float delta, float expected)
    {
        foreach (bool immediately in (bool[])[true, false])
        {
            SceneObject root = Element();
            ProgressBar bar = root.Add<ProgressBar>();
            Author(bar, "_rootRectTransform", root.Get<UiRect>() ?? root.Add<UiRect>());
            foreach (string image in (string[])["_barImageInner", "_barImageOuter", "_barImageRed"])
                Author(bar, image, new SceneObject(image, root).Add<Image>());
            bar.Init(start);
            bar.SetDelta(delta, immediately);
            for (int i = 0; i < 100; i++)
                App.Frame(0.03f);
            Assert.Equal(expected, root.Find("_barImageOuter")!.Get<Image>()!.FillAmount, 3);
        }
    }

    private static void Author(object o, string field, object value) =>
        o.GetType()
            .GetField(
                field,
                System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic
            )!
            .SetValue(o, value);

    [Theory]
    [InlineData(TextsManager.Language.English, "1,234,567", "Damage 4.05")]
    [InlineData(TextsManager.Language.German, "1.234.567", "Damage 4,05")]
    [InlineData(TextsManager.Language.French, "1\u00A0234\u00A0567", "Damage 4,05")]
    public void Numbers_are_written_as_in_the_players_language(
        TextsManager.Language language,
        string sum,
        string text
    )
    {
        LocalSettings.Instance.Language = language;
        Assert.Equal($"<color=#X>{sum}</color>", UIConfig.FormatCurrencyWithColor(1234567, "#X"));
        Assert.Equal(text, TextsManager.GetTextFormat("Damage {0}", 4.05f));
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(14, "XIV")]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(3999, "MMMCMXCIX")]
    public void Numbers_are_written_as_the_Romans_did(int number, string expected) =>
        Assert.Equal(expected, NumberUtils.ToRoman(number));

    [Fact]
    public void Keys_are_translated_and_names_are_not()
    {
        LocalizationText text = Element().Add<LocalizationText>();
        text.Value = "dialog_message_cancel";
        Assert.Equal("Never mind", text.Value);
        text.Value = "12";
        Assert.Equal("12", text.Value);
        text.ShowAsIs("dialog_message_cancel");
        Assert.Equal("dialog_message_cancel", text.Value);
        TextsManager.SetLanguage(TextsManager.Language.German);
        Assert.Equal("dialog_message_cancel", text.Value);
        text.Value = "dialog_message_ok";
        Assert.NotEqual("dialog_message_ok", text.Value);
    }

    /// <summary>Rendering a lit preview must not change the lighting of the menu behind it, in any ambient mode.</summary>
    [Theory]
    [InlineData(AmbientMode.Flat)]
    [InlineData(AmbientMode.Gradient)]
    public void The_light_of_the_menu_comes_back(AmbientMode mode)
    {
        Color main = new(1, 0, 0),
            other = new(0, 0, 1);
        Light(mode, mode == AmbientMode.Flat ? main : other, mode == AmbientMode.Flat ? other : main);
        RenderTextureManager.SetRenderSettings(AmbientMode.Sky, [other, other, other], true);
        RenderTextureManager.RestoreRenderSettings();
        Assert.Equal((mode, main), (SceneLighting.AmbientMode, Shown()));

        SceneObject menu = new("Menu");
        menu.Add<ReloadLightMainScreen>();
        Run(0.1f);
        Assert.Equal((mode, main), (SceneLighting.AmbientMode, Shown()));
        Light(AmbientMode.Sky, other, other);
        menu.IsActive = false;
        menu.IsActive = true;
        Run(0.1f);
        Assert.Equal((mode, main), (SceneLighting.AmbientMode, Shown()));

        Color Shown() => mode == AmbientMode.Flat ? SceneLighting.Ambient : SceneLighting.AmbientSky;
        static void Light(AmbientMode mode, Color flat, Color sky) =>
            (SceneLighting.AmbientMode, SceneLighting.Ambient, SceneLighting.AmbientSky) = (mode, flat, sky);
    }

    [Fact]
    public void The_strips_of_the_overlay_cover_what_is_not_safe()
    {
        Scenes.Load("Lobby");
        Run(0.2f);
        SceneObject overlay = UIManager.Instance.Object.FindBelow("SafeArea")!;
        Assert.False(overlay.Get<Canvas>()!.IsEnabled);
        LocalSettings.Instance.ShowDebugSafeArea = true;
        Assert.True(overlay.Get<Canvas>()!.IsEnabled);
        Rect safe = SafeAreaUIScaler.GetSafeArea();
        float unit = App.ScreenSize.X / overlay.Get<UiRect>()!.Rect.Width;
        Assert.Equal(safe.X, overlay.Find("Left")!.Get<UiRect>()!.Width * unit, 1f);
        Assert.Equal(safe.X, overlay.Find("Right")!.Get<UiRect>()!.Width * unit, 1f);
        Assert.Equal(0, overlay.Find("Top")!.Get<UiRect>()!.Height, 1f);
    }

    [Fact]
    public void A_side_bar_slides_out_of_view_and_back()
    {
        SceneObject element = Element();
        UiRect root = element.Get<UiRect>() ?? element.Add<UiRect>();
        element.IsActive = false;
        VerticalBar bar = element.Add<VerticalBar>();
        Author(bar, "_rootTransform", root);
        element.IsActive = true;
        Assert.Equal((true, -500), (bar.IsHide, root.X));
        bar.ShowBar(false, false);
        bar.HideBar(false, false, false);
        Run(0.1f);
        Assert.InRange(root.X, -120, -10);
        Run(0.3f);
        Assert.Equal((false, 0), (bar.IsHide, root.X));
        bar.HideBar(false, false, false);
        Run(0.4f);
        Assert.Equal((true, -130), (bar.IsHide, root.X));
    }

    [Fact]
    public void A_pressed_button_bounces_and_a_badge_swells_now_and_then()
    {
        SceneObject button = Element();
        button.Add<ButtonScaleAnimation>();
        // As large as the player made it.
        button.LocalScale = new(1.5f);
        button.Add<TapButton>().Pointer(new(), PointerPhase.Down);
        Run(0.06f);
        Assert.InRange(button.LocalScale.X, 1.28f, 1.45f);
        Run(0.2f);
        Assert.Equal(1.5f, button.LocalScale.X);

        SceneObject badge = Assets.Get<SceneObject>("kit/badge").Clone(button.Parent!);
        float largest = 0;
        for (int i = 0; i < 300; i++)
        {
            App.Frame(0.03f);
            largest = Math.Max(largest, badge.LocalScale.X);
        }
        Assert.InRange(largest, 1.1f, 1.2f);
    }

    [Fact]
    public void Colours_inside_a_text_fade_with_it()
    {
        SceneObject element = Element();
        Text text = element.Add<Text>();
        text.Value = "<color=#FF0000FF>Red</color> and #1";
        element.Add<RichTextAlpha>();
        text.Color = text.Color.WithAlpha(0.5f);
        App.Frame(0.03f);
        Assert.Equal("<color=#FF000080>Red</color> and #1", text.Value);
    }
}
