using Game.Meta;

namespace Game.UI;

/// <summary>Creates players for lists. The same index always gives the same player.</summary>
internal static class SamplePlayers
{
    private static readonly string[] Names =
    [
        "Bruno",
        "Kettle",
        "Mirabel",
        "Tweed",
        "Oskar",
        "Pilot",
        "Hanna",
        "Gravy",
        "Loop",
        "Marzipan",
        "Ines",
        "Bollard",
        "Tamsin",
    ];

    public static AccountInfo Own =>
        new()
        {
            playerId = Account.Instance.PlayerId,
            Name = Account.Instance.Name,
            countryCode = Account.Instance.CountryCode,
            avatarId = Account.Instance.AvatarCurrent.value,
            experience = Account.Instance.Experience,
            rating = Account.Instance.Rating,
            online = true,
        };

    public static AccountInfo Get(int number) =>
        new()
        {
            playerId = $"sample{number}",
            Name =
                Names[number % Names.Length] + (number < Names.Length ? "" : $" {number / Names.Length + 1}"),
            countryCode = GetCountry(number),
            avatarId = Pick(AvatarConfig.Instance.avatars, number).id.value,
            experience = 400 + number * 7919 % 9000,
            rating = 300 + number * 617 % 3400,
            online = number % 3 != 1,
        };

    public static string GetCountry(int number) => Pick(CountryCodes.Instance.data, 1 + number * 5).code;

    /// <summary>Wraps around at the end of the list.</summary>
    public static T Pick<T>(IReadOnlyList<T> list, int number) => list[number % list.Count];
}
