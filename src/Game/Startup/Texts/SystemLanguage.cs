namespace Game;

/// <summary>System languages that the game distinguishes.</summary>
public enum SystemLanguage
{
    Unknown,
    Other,
    Arabic,
    Basque,
    Belarusian,
    Catalan,
    Chinese,
    ChineseSimplified,
    ChineseTraditional,
    English,
    French,
    German,
    Italian,
    Japanese,
    Korean,
    Polish,
    Portuguese,
    Russian,
    Spanish,
    Thai,
    Turkish,
    Ukrainian,
}
