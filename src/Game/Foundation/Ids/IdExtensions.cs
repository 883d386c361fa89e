namespace Game;

public static class IdExtensions
{
    extension<T>(T id)
        where T : IId
    {
        /// <summary>"NONE" for 0, null for a value that the list lacks.</summary>
        public string? GetName() =>
            id.value == AbstractEnum.NONE_VALUE
                ? AbstractEnum.NoneName
                : IdAttribute.Of<T>().List?.GetName(id.value);

        /// <summary>What a developer chooses from, none first.</summary>
        public static List<(string label, int value)> GetValues() =>
            IdAttribute.Of<T>().List?.GetDropdownValues() ?? [];
    }
}
