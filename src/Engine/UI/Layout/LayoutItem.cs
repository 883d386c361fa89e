namespace Engine;

/// <summary>What one child asks of the layout above it. Negative sizes leave the decision to rectangle and content.</summary>
public class LayoutItem : Component
{
    [Authored]
    public float Width
    {
        get;
        set => Set(ref field, value);
    } = -1;

    [Authored]
    public float Height
    {
        get;
        set => Set(ref field, value);
    } = -1;

    [Authored]
    public float MinWidth
    {
        get;
        set => Set(ref field, value);
    }

    [Authored]
    public float MinHeight
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>0 for no limit; texts wrap at it.</summary>
    [Authored]
    public float MaxWidth
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Share of the room that is left over, or missing, along the layout.</summary>
    [Authored]
    public float Grow
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The layout leaves this child alone.</summary>
    [Authored]
    public bool Ignore
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    internal override void Joined() => UiRect.Of(Object);

    private void Set(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        Changed();
    }

    private void Changed() => (Object?.PoseSource as UiRect)?.Above?.ContentChanged();
}
