namespace Game;

public static class IdExtensions
{
    extension<T>(T id)
        where T : IId
    {
        /// <summary>"NONE" for 0; null if the list does not contain the value.</summary>
        public string? GetName() =>
            id.value == AbstractEnum.NONE_VALUE
                ? AbstractEnum.NoneName
                : IdAttribute.Of<T>().List?.GetName(id.value);

        /// <summary>Choices for developer tools, starting with "none".</summary>
        public static List<(string label, int value)> GetValues() =>
            IdAttribute.Of<T>().List?.GetDropdownValues() ?? [];
    }
}
