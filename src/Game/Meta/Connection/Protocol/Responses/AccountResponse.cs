/*
 * Returns the account record; a subclass can append fields after it.
 */
namespace Game.Meta;

public class AccountResponse : AbstractResponse
{
    public Account account = new();

    public override void List(Wire w) => w.Record(ref account);
}
