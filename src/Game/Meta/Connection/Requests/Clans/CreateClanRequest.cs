/*
 * Creates a clan from the properties held by its base class.
 */
namespace Game.Meta;

public sealed class CreateClanRequest()
    : ClanSignatureRequest<CreateClanRequest.ResultType>(RequestType.CreateClan)
{
    public enum ResultType
    {
        Success,
        AlreadyInClan,
        InvalidInput,
    }

    public override void List(Wire w)
    {
        // Starts like ClanHeader, but without a clan id before the country or a tag color after
        // the tag.
        w.Str(ref country);
        w.Str(ref name);
        w.Str(ref tag);
        w.Id(ref iconId);
        w.Id(ref flagId);
        w.Enum(ref entryPolicy);
        w.U16(ref minRating);
        w.Str(ref message);
    }
}
