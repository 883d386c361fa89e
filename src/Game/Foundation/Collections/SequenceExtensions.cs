/*
 * Adds an in-place sort for any indexable list and a lazy concatenation of two sequences.
 */
namespace Game;

public static class SequenceExtensions
{
    public static void Sort<T>(this IList<T> list, Comparison<T> comparison)
    {
        if (list is List<T> growable)
        {
            growable.Sort(comparison);
            return;
        }
        // Other lists, such as arrays, are sorted in a copy and written back by index, which needs
        // no resizing.
        List<T> sorted = new(list);
        sorted.Sort(comparison);
        for (int i = 0; i < sorted.Count; i++)
            list[i] = sorted[i];
    }

    public static IEnumerable<T> Append<T>(this IEnumerable<T> source, IEnumerable<T> append)
    {
        foreach (T item in source)
            yield return item;
        foreach (T item in append)
            yield return item;
    }
}
