namespace Game.UI;

/// <summary>An item of a legacy list with a subview for each type of data, one of which is visible.</summary>
public abstract class SubviewsRow<T, TKind> : LegacyRow<T>
    where T : class
    where TKind : struct, Enum
{
    public sealed class Subview
    {
        public TKind type;
        public InfiniteScrollItemSubview subview = null!;
    }

    [Authored]
    private Subview[] _subviews = [];

    protected abstract TKind GetKind(T data);

    protected override void Fill(T data)
    {
        foreach (Subview face in _subviews)
        {
            face.subview.SetActive(face.type.Equals(GetKind(data)));
            if (face.subview.IsActive)
                face.subview.SetData(this);
        }
    }

    public override void OnClick()
    {
        if (!UIManager.Instance.IsBusy)
            Array.Find(_subviews, face => face.subview.IsActive)?.subview.OnClick();
    }
}
