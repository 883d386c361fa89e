namespace Engine;

/// <summary>A rectangle of tiles.</summary>
internal readonly record struct TileBox(int Column, int Row, int Width, int Height)
{
    public int Area => Width * Height;

    /// <summary>
    /// Covers the given tiles greedily with few boxes that don't overlap, the largest first. Modifies the array.
    /// </summary>
    public static List<TileBox> Cover(bool[,] wanted)
    {
        List<TileBox> boxes = [];
        while (Largest(wanted) is { Area: > 0 } box)
        {
            boxes.Add(box);
            for (int c = box.Column; c < box.Column + box.Width; c++)
            {
                for (int r = box.Row; r < box.Row + box.Height; r++)
                    wanted[c, r] = false;
            }
        }
        return boxes;
    }

    private static TileBox Largest(bool[,] wanted)
    {
        TileBox best = default(TileBox);
        // The number of consecutive tiles in each column that end at the current row.
        int[] heights = new int[wanted.GetLength(0)];
        for (int row = 0; row < wanted.GetLength(1); row++)
        {
            for (int column = 0; column < heights.Length; column++)
                heights[column] = wanted[column, row] ? heights[column] + 1 : 0;
            for (int left = 0; left < heights.Length; left++)
            {
                int height = heights[left];
                for (int right = left; right < heights.Length && heights[right] > 0; right++)
                {
                    height = Math.Min(height, heights[right]);
                    TileBox box = new(left, row - height + 1, right - left + 1, height);
                    if (box.Area > best.Area)
                        best = box;
                }
            }
        }
        return best;
    }
}
