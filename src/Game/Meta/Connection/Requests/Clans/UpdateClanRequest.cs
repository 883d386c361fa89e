namespace Game.Meta;

public sealed class UpdateClanRequest()
    : ClanSignatureRequest<UpdateClanRequest.ResultType>(RequestType.UpdateClan)
{
    public enum ResultType
    {
        Success,
        UpdateDenied,
        InvalidInput,
    }

    public enum Attribute
    {
        Country,
        Name,
        Tag,
        IconId,
        FlagId,
        EntryPolicy,
        MinRating,
        Message,
    }

    /// <summary>The property to change; only this one is serialized.</summary>
    public Attribute attribute;

    public override void List(Wire w)
    {
        w.Enum(ref attribute);
        switch (attribute)
        {
            case Attribute.Country:
                w.Str(ref country);
                break;
            case Attribute.Name:
                w.Str(ref name);
                break;
            case Attribute.Tag:
                w.Str(ref tag);
                break;
            case Attribute.IconId:
                w.Id(ref iconId);
                break;
            case Attribute.FlagId:
                w.Id(ref flagId);
                break;
            case Attribute.EntryPolicy:
                w.Enum(ref entryPolicy);
                break;
            case Attribute.MinRating:
                w.U16(ref minRating);
                break;
            case Attribute.Message:
                w.Str(ref message);
                break;
        }
    }
}
