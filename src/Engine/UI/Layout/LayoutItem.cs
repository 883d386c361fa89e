namespace Engine;

/// <summary>
/// Overrides how the parent's layout treats a child. Negative sizes mean that rectangle and content decide.
/// </summary>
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

    /// <summary>Maximum width, at which texts wrap; 0 for none.</summary>
    [Authored]
    public float MaxWidth
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Relative share of the remaining or missing space along the layout's axis.</summary>
    [Authored]
    public float Grow
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The layout ignores this child.</summary>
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
