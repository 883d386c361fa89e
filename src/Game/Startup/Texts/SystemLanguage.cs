namespace Game;

/// <summary>The languages of a system that the game tells apart.</summary>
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
