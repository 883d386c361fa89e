/*
 * Appends the account to a clan response, whatever the result is.
 */
namespace Game.Meta;

public sealed class ClanAccountResponse<TResult> : ClanResponse<TResult>
    where TResult : struct, Enum
{
    public Account account = new();

    public override void List(Wire w)
    {
        base.List(w);
        w.Record(ref account);
    }
}
