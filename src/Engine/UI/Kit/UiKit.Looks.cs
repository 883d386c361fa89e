namespace Engine;

public static partial class UiKit
{
    public static readonly Color Ink = Hex("#DFE8F2");
    public static readonly Color Faint = Hex("#FFFFFFAA");
    public static readonly Color Gold = Hex("#E0A13A");
    public static readonly Color Coin = Hex("#FFD27A");
    public static readonly Color Gem = Hex("#7FE0D0");
    public static readonly Color Green = Hex("#7ED957");
    public static readonly Color Blue = Hex("#4AA3FF");
    public static readonly Color Red = Hex("#E8604C");
    public static readonly Color Ally = Hex("#86C4FF");
    public static readonly Color Enemy = Hex("#FF8A78");

    private static readonly PanelStyle Quiet = new()
    {
        Radius = 12,
        Top = Hex("#FFFFFF1A"),
        Bottom = Hex("#FFFFFF10"),
        Line = Hex("#FFFFFF30"),
    };

    private static readonly Dictionary<string, PanelStyle> Panels = new()
    {
        // Backgrounds
        ["Panel"] = Glass(14),
        ["PanelSmall"] = Glass(10),
        ["Dialog"] = new()
        {
            Radius = 20,
            Top = Hex("#26364CFA"),
            Bottom = Hex("#141D2AFA"),
            Line = Hex("#FFFFFF38"),
            Shadow = Hex("#00000099"),
            ShadowSize = 24,
            ShadowDrop = 12,
        },
        ["Header"] = new()
        {
            Radius = 0,
            Top = Hex("#0B1017DC"),
            Bottom = Hex("#0B101700"),
        },
        ["Footer"] = new()
        {
            Radius = 0,
            Top = Hex("#0B101700"),
            Bottom = Hex("#0B1017EB"),
        },
        ["Dim"] = new()
        {
            Radius = 0,
            Top = Hex("#0B1017B8"),
            Bottom = Hex("#0B1017D8"),
        },
        ["Well"] = new()
        {
            Radius = 10,
            Top = Hex("#080C12B0"),
            Bottom = Hex("#0C121BA0"),
            Line = Hex("#FFFFFF14"),
        },
        ["Row"] = new()
        {
            Radius = 10,
            Top = Hex("#FFFFFF14"),
            Bottom = Hex("#FFFFFF0D"),
        },
        ["RowOn"] = new()
        {
            Radius = 10,
            Top = Hex("#4AA3FF55"),
            Bottom = Hex("#2B6DB855"),
            Line = Hex("#86C4FF99"),
        },
        ["Tab"] = new()
        {
            Radius = 12,
            Top = Hex("#1A2432C8"),
            Bottom = Hex("#111924C8"),
            Line = Hex("#FFFFFF1C"),
        },
        ["TabOn"] = Glass(12) with
        {
            Top = Hex("#34507AF0"),
            Bottom = Hex("#213552F0"),
            Line = Hex("#FFFFFF40"),
            Lip = 4,
            LipColor = Gold,
        },
        ["Notice"] = new()
        {
            Radius = 10,
            Top = Hex("#0E141CBE"),
            Bottom = Hex("#0E141C9E"),
        },
        ["Separator"] = new()
        {
            Radius = 1,
            Top = Hex("#FFFFFF24"),
            Bottom = Hex("#FFFFFF24"),
        },

        // Buttons
        ["Button"] = Key("#2C4059", "#1D2B3E", "#121B28") with
        {
            Line = Hex("#FFFFFF30"),
        },
        ["ButtonPlay"] = Key("#FFB93A", "#EC8A18", "#A2560C") with
        {
            Radius = 20,
            Lip = 6,
            Line = Hex("#FFFFFF78"),
            Gloss = 0.3f,
            ShadowSize = 14,
            ShadowDrop = 8,
        },
        ["ButtonGold"] = Key("#FFB93A", "#EC8A18", "#A2560C"),
        ["ButtonGreen"] = Key("#86DF5E", "#4FAE33", "#2F7A1C"),
        ["ButtonBlue"] = Key("#58ABF7", "#2C72C4", "#1B4A84"),
        ["ButtonRed"] = Key("#F0705C", "#C24433", "#82281C"),
        ["ButtonPurple"] = Key("#8E6BE0", "#5B3FA8", "#3A2672"),
        ["ButtonQuiet"] = Quiet,

        // Small elements
        ["Chip"] = new()
        {
            Radius = 99,
            Top = Hex("#1A2432EB"),
            Bottom = Hex("#111924EB"),
            Line = Hex("#FFFFFF24"),
        },
        ["Badge"] = new()
        {
            Radius = 99,
            Top = Hex("#F57A64"),
            Bottom = Hex("#D9483A"),
            Line = Hex("#FFFFFF50"),
            Shadow = Hex("#00000080"),
            ShadowSize = 3,
            ShadowDrop = 2,
        },
        ["BadgeGold"] = new()
        {
            Radius = 99,
            Top = Hex("#FFD27A"),
            Bottom = Hex("#E0A13A"),
            Line = Hex("#FFFFFF60"),
            Shadow = Hex("#00000080"),
            ShadowSize = 3,
            ShadowDrop = 2,
        },
        ["BadgeWhite"] = new()
        {
            Radius = 99,
            Top = Hex("#FFFFFF"),
            Bottom = Hex("#C9D6E4"),
            Line = Hex("#FFFFFF"),
            Shadow = Hex("#00000090"),
            ShadowSize = 4,
            ShadowDrop = 2,
        },
        ["Avatar"] = new()
        {
            Radius = 10,
            Top = Hex("#E9AC45"),
            Bottom = Hex("#A8701E"),
            Line = Hex("#FFFFFF40"),
        },
        ["Disc"] = new()
        {
            Radius = 999,
            Top = Color.White,
            Bottom = Color.White,
        },
        ["Plain"] = new()
        {
            Radius = 8,
            Top = Color.White,
            Bottom = Color.White,
        },
        ["Glow"] = new()
        {
            Radius = 999,
            Top = Color.White,
            Bottom = Color.White,
            IsSoft = true,
        },

        ["Rim"] = new()
        {
            Radius = 0,
            Bottom = Color.White,
            IsSoft = true,
        },

        // Bars, filled by the image's fill amount in the image's colour
        ["Bar"] = new()
        {
            Radius = 99,
            Top = Color.White,
            Bottom = Hex("#D2D2D2"),
            Well = Hex("#05080C99"),
        },
        ["BarThin"] = new()
        {
            Radius = 99,
            Top = Color.White,
            Bottom = Color.White,
            Well = Hex("#05080CB0"),
            WellInset = 1,
        },
        ["BarSharp"] = new()
        {
            Radius = 3,
            Top = Color.White,
            Bottom = Hex("#D2D2D2"),
            Well = Hex("#05080CB0"),
        },
        ["Ring"] = new()
        {
            Radius = 999,
            Ring = 3,
            Top = Color.White,
            Bottom = Color.White,
            Well = Hex("#FFFFFF3C"),
        },
        ["RingBare"] = new()
        {
            Radius = 999,
            Ring = 6,
            Top = Color.White,
        },
        ["RingWide"] = new()
        {
            Radius = 999,
            Ring = 9,
            Top = Color.White,
            Bottom = Color.White,
            Well = Hex("#05080C99"),
        },

        // Battle
        ["Hud"] = new()
        {
            Radius = 14,
            Top = Hex("#18212DD7"),
            Bottom = Hex("#0D131BE1"),
            Line = Hex("#FFFFFF23"),
        },
        ["HudRound"] = new()
        {
            Radius = 999,
            Top = Hex("#2A3646BE"),
            Bottom = Hex("#0E141CD7"),
            Line = Hex("#FFFFFF24"),
        },
        ["ScoreBlue"] = new()
        {
            Radius = 10,
            Top = Hex("#4C9BF2"),
            Bottom = Hex("#2563B0"),
            Line = Hex("#FFFFFF30"),
        },
        ["ScoreRed"] = new()
        {
            Radius = 10,
            Top = Hex("#F06C58"),
            Bottom = Hex("#B03A2A"),
            Line = Hex("#FFFFFF30"),
        },

        // Offers and rarities
        ["OfferPurple"] = Offer("#6B4CC0", "#33226B"),
        ["OfferBlue"] = Offer("#3B7FCB", "#1A3A6B"),
        ["OfferGold"] = Offer("#C98A2B", "#6B3F12"),
        ["OfferGreen"] = Offer("#4E9A3B", "#1F4A22"),
        ["RarityCommon"] = Rarity("#9AA7B8"),
        ["RarityUncommon"] = Rarity("#6CCB4E"),
        ["RarityRare"] = Rarity("#3F9BF5"),
        ["RarityEpic"] = Rarity("#A565F0"),
        ["RarityLegendary"] = Rarity("#F5A62E"),
        ["RarityArtifact"] = Rarity("#F0553F"),
    };

    private static readonly Dictionary<string, TextStyle> Texts = new()
    {
        ["Giant"] = new(Font.Bold, 48)
        {
            IsSlanted = true,
            IsUpper = true,
            ShadowDrop = 2.5f,
        },
        ["Title"] = new(Font.Bold, 34)
        {
            IsSlanted = true,
            IsUpper = true,
            ShadowDrop = 2,
        },
        ["Heading"] = new(Font.Bold, 24) { IsSlanted = true, IsUpper = true },
        ["Button"] = new(Font.Bold, 21) { IsSlanted = true, IsUpper = true },
        ["ButtonSmall"] = new(Font.Bold, 17) { IsUpper = true, Spacing = 0.01f },
        ["ButtonDark"] = new(Font.Bold, 17) { Color = Color.Black, Shadow = Color.Clear },
        ["Name"] = new(Font.Bold, 22),
        ["Strong"] = new(Font.Bold, 18),
        ["Body"] = new(Font.SemiBold, 16) { Color = Ink },
        ["Small"] = new(Font.SemiBold, 15) { Color = Faint },
        ["Label"] = new(Font.Bold, 13)
        {
            IsUpper = true,
            Spacing = 0.04f,
            Color = Faint,
        },
        ["Tiny"] = new(Font.SemiBold, 12) { Color = Faint },
        ["Number"] = new(Font.Bold, 26),
        ["Amount"] = new(Font.Bold, 20),
        ["Score"] = new(Font.Bold, 38) { IsSlanted = true, ShadowDrop = 2 },
        ["Plate"] = new(Font.SemiBold, 15) { Outline = 2.5f, Shadow = Color.Clear },
        ["Damage"] = new(Font.Bold, 24)
        {
            IsSlanted = true,
            Outline = 3,
            Shadow = Color.Clear,
        },
    };

    private static PanelStyle Glass(float radius) =>
        new()
        {
            Radius = radius,
            Top = Hex("#24344AEB"),
            Bottom = Hex("#141C28EB"),
            Line = Hex("#FFFFFF2A"),
            Shadow = Hex("#00000050"),
            ShadowSize = 6,
            ShadowDrop = 3,
        };

    private static PanelStyle Key(string top, string bottom, string lip) =>
        new()
        {
            Radius = 12,
            Top = Hex(top),
            Bottom = Hex(bottom),
            Line = Hex("#FFFFFF50"),
            Gloss = 0.26f,
            Lip = 4,
            LipColor = Hex(lip),
            Shadow = Hex("#00000066"),
            ShadowSize = 6,
            ShadowDrop = 4,
            Disabled = Quiet,
        };

    private static PanelStyle Offer(string top, string bottom) =>
        new()
        {
            Radius = 14,
            Top = Hex(top + "F5"),
            Bottom = Hex(bottom + "F5"),
            Line = Hex("#FFFFFF3C"),
            Gloss = 0.12f,
            Shadow = Hex("#00000066"),
            ShadowSize = 8,
        };

    private static PanelStyle Rarity(string color)
    {
        Color main = Hex(color);
        Color dark = Hex("#121A26");
        return new()
        {
            Radius = 14,
            Top = Color.Lerp(dark, main, 0.22f).WithAlpha(0.96f),
            Bottom = Color.Lerp(dark, main, 0.55f).WithAlpha(0.96f),
            Line = Color.Lerp(main, Color.White, 0.15f).WithAlpha(0.85f),
            LineWidth = 2,
            Lip = 5,
            LipColor = main,
            Shadow = Hex("#00000060"),
            ShadowSize = 6,
        };
    }

    private static Color Hex(string text) =>
        Color.TryParse(text, out Color color)
            ? color
            : throw new FormatException($"'{text}' is not a colour");
}
