using System.Text;

namespace Game.UI2;

public static class NumberUtils
{
    private static readonly (int Value, string Letters)[] Roman =
    [
        (1000, "M"),
        (900, "CM"),
        (500, "D"),
        (400, "CD"),
        (100, "C"),
        (90, "XC"),
        (50, "L"),
        (40, "XL"),
        (10, "X"),
        (9, "IX"),
        (5, "V"),
        (4, "IV"),
        (1, "I"),
    ];

    /// <summary>Empty for 0.</summary>
    public static string ToRoman(int number)
    {
        if (number is < 0 or > 3999)
            throw new ArgumentException("Insert value between 1 and 3999");
        StringBuilder text = new();
        foreach ((int value, string letters) in Roman)
            for (; number >= value; number -= value)
                text.Append(letters);
        return text.ToString();
    }
}
