namespace Game.UI;

/// <summary>An entry of the context menu. In a mirrored list its content is mirrored back.</summary>
public class FoldoutActionListDialogElement : Component
{
    [Authored]
    private UiRect _root = null!;

    public Vector2 Size => new(Object.Get<UiRect>()!.Rect.Width, Object.Get<UiRect>()!.Rect.Height);

    public virtual void SetActive(bool flag) => Object.IsActive = flag;

    public virtual void Flip(bool flag) => _root.Object.LocalScale = new(flag ? -1 : 1, 1, 1);
}
