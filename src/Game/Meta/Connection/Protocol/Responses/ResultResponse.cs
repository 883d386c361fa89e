/*
 * Pairs a result with the account, which follows failures too.
 */
namespace Game.Meta;

public class ResultResponse<TResult> : AbstractResponse
    where TResult : struct, Enum
{
    public TResult result;
    public Account account = new();

    public override void List(Wire w)
    {
        w.Enum(ref result);
        w.Record(ref account);
    }

    /// <summary>
    /// Relies on each result enum giving success the number 0.
    /// </summary>
    public bool IsSuccess => Convert.ToInt32(result) == 0;
}
