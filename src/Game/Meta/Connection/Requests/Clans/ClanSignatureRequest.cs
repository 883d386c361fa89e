/*
 * Holds the clan properties that a player can edit, ready to be sent. Callers fill the fields one
 * by one or all at once through Signature. List is left to the subclass, which decides on the
 * order.
 */
namespace Game.Meta;

/// <summary>A request with the editable properties of a clan.</summary>
public abstract class ClanSignatureRequest<TResult>(RequestType type)
    : AbstractRequest<ClanResponse<TResult>>(type)
    where TResult : struct, Enum
{
    public string country = "";
    public string name = "";
    public string tag = "";
    public ClanIconId iconId;
    public ClanFlagId flagId;
    public ClanInfo.EntryPolicy entryPolicy;
    public int minRating;
    public string message = "";

    /// <summary>
    /// Copies the values into the fields, turning null texts into empty strings.
    /// </summary>
    public Game.Clan.ClanSignature Signature
    {
        set
        {
            country = value.country ?? "";
            name = value.name ?? "";
            tag = value.tag ?? "";
            iconId = value.iconId;
            flagId = value.flagId;
            entryPolicy = value.entryPolicy;
            minRating = value.minRating;
            message = value.message ?? "";
        }
    }
}
