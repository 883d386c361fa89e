namespace Utils;

/// <summary>
/// A list with fixed capacity that never allocates afterwards. Removing an element changes the order.
/// </summary>
public sealed class FixedSizeList<T>(int capacity)
{
    public T[] buffer = new T[capacity];
    public int count;

    /// <summary>Returns the element's index, or -1 if the list is full.</summary>
    public int Add(T element)
    {
        if (count == buffer.Length)
            return -1;
        buffer[count] = element;
        return count++;
    }

    public void RemoveAt(int index)
    {
        count--;
        buffer[index] = buffer[count];
        buffer[count] = default!;
    }

    public void Clear()
    {
        Array.Clear(buffer, 0, count);
        count = 0;
    }
}
