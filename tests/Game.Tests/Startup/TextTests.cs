using System.Text.RegularExpressions;
using Language = Game.TextsManager.Language;

namespace Game.Tests.Startup;

public class TextTests : GameTest
{
    public TextTests() => LocalSettings.Instance.Language = Language.English;

    [Theory]
    [InlineData("hero_otto", "Otto")]
    [InlineData("no such key", "no such key")]
    [InlineData("leagues_season_header/**/hero_otto", "Season Otto")]
    [InlineData("leagues_season_header/**/a.b", "Season a.b")]
    [InlineData("leagues_season_header/**/{0}", "Season {0}")]
    [InlineData("leagues_dates/**/x", "x to {1}")]
    [InlineData("{/**/x", "{")]
    [InlineData("Hero.53.health", "1300")]
    [InlineData("hero.53.Health", "hero.53.Health")]
    [InlineData("hero.53.special_weapon_slots", "2")]
    [InlineData("readme.txt", "readme.txt")]
    public void Keys_become_texts(string key, string expected) =>
        Assert.Equal(expected, TextsManager.GetText(key));

    [Fact]
    public void Another_language_falls_back_to_English()
    {
        int heard = 0;
        void Hear() => heard++;
        TextsManager.onLanguageUpdate += Hear;
        LocalSettings.Instance.Language = Language.ChineseSimplified;
        TextsManager.onLanguageUpdate -= Hear;
        Assert.Equal(1, heard);
        Assert.Equal("开始", TextsManager.GetText("lobby_play"));
        Assert.Equal("Otto", TextsManager.GetText("hero_otto"));
        Assert.True(CensorshipManager.IsCensored(CensorshipManager.ContentType.Skull));
        Assert.False(CensorshipManager.IsCensored(CensorshipManager.ContentType.Blood));
        Assert.Equal("العربية", LocalizedEnumsConfig.Instance.GetLocalizedLanguage(Language.Arabic));
    }

    [Fact]
    public void Turkish_capitals_keep_the_dot_and_English_ones_have_none()
    {
        LocalSettings.Instance.Language = Language.Turkish;
        Assert.Equal("LI\u0307GLER", TextsManager.GetText("lobby_leagues").ToUpperInvariant());
        Assert.Equal("MIRA", TextsManager.GetText("hero_mira").ToUpperInvariant());
    }

    [Theory]
    [InlineData("pt_BR.UTF-8", "BR", Language.Brazil)]
    [InlineData("pt_PT", "", Language.Portuguese)]
    [InlineData("zh_TW.UTF-8", "", Language.ChineseTraditional)]
    [InlineData("zh-Hant-MO", "MO", Language.ChineseTraditional)]
    [InlineData("zh-Hans-HK", "HK", Language.ChineseSimplified)]
    [InlineData("es-419", "", Language.Spanish)]
    [InlineData("th_TH", "", Language.English)]
    [InlineData("uk_UA", "", Language.Russian)]
    [InlineData("ms_MY.UTF-8", "MY", Language.Malay)]
    [InlineData("C.UTF-8", "", Language.English)]
    public void The_first_language_is_that_of_the_system(string locale, string country, Language expected) =>
        Assert.Equal(expected, TextsManager.GetDefaultLanguage(SystemLanguages.Parse(locale), country));

    [Theory]
    [InlineData("nb_NO", "no")]
    [InlineData("he_IL.UTF-8", "iw")]
    [InlineData("zh_HK", "zh-TW")]
    [InlineData("vi_VN", "vi")]
    [InlineData("ms_MY", "")]
    public void A_system_language_has_its_code(string locale, string code) =>
        Assert.Equal(code, SystemLanguages.GetCode(SystemLanguages.Parse(locale)));

    [Theory]
    [InlineData("friends_screen_group_members_offline")]
    [InlineData("friends_screen_group_members_in_match")]
    [InlineData("matchmaking_stopped_by_squad_member")]
    [InlineData("screen_name")]
    [InlineData("dialog_message_not_enough_currency_to_buy")]
    [InlineData("dialog_message_not_enough_currency_to_upgrade")]
    [InlineData("dialog_message_not_enough_currency_to_wake_up")]
    public void Messages_name_whom_or_what_they_are_about(string key) =>
        Assert.Contains("Otto", TextsManager.GetTextFormat(key, "Otto", "", "", ""));

    [Fact]
    public void Translations_have_the_places_for_values_that_English_has()
    {
        static IEnumerable<string> Places(string? text) =>
            Regex.Matches(text ?? "", @"\{\w+\}|</color>").Select(place => place.Value).Order();

        Assert.Empty(
            from file in Localization.Instance.files
            from entry in file.texts
            where
                !Places(entry.Value).SequenceEqual(Places(TextsManager.GetText(entry.Key, Language.English)))
            select $"{file.language}: {entry.Key}"
        );
    }

    /// <summary>
    /// English has a file of its own for names and for legacy screens, which the other languages don't need.
    /// </summary>
    [Fact]
    public void The_languages_that_the_settings_offer_have_all_texts()
    {
        TextFile[] files = Localization.Instance.files;
        Dictionary<string, string>.KeyCollection english = files
            .Single(file => file.AssetName == "english")
            .texts.Keys;
        Assert.Empty(
            from language in Game.UI2.SettingsScreenGameSettingsTab.GetLanguages(Language.English)
            from key in english.Except(
                files.Where(file => file.language == language).SelectMany(file => file.texts.Keys)
            )
            select $"{language}: {key}"
        );
    }

    /// <summary>The text table and patches identify keys only by their hashes.</summary>
    [Fact]
    public void Keys_are_hashed_and_none_shares_its_number()
    {
        Assert.Equal(96354, Localization.GetKeyHash("abc"));
        Assert.Equal(-862545276, Localization.GetKeyHash("Hello World"));
        List<string> keys = Localization
            .Instance.files.SelectMany(file => file.texts.Keys)
            .Distinct()
            .ToList();
        Assert.Equal(keys.Count, keys.Select(Localization.GetKeyHash).Distinct().Count());
        Assert.DoesNotContain(keys, key => key.Contains('.'));
    }
}
