namespace Game;

/// <summary>Base of settings records with an id.</summary>
public abstract class ItemWithIdAbstract
{
    public int GetIntId() => GetIntId(this);

    public abstract int GetIntId(object value);

    public virtual string GetEnumName() => "";

    public virtual string GetEnumNameWithId() => "";
}
