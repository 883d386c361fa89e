/*
 * Answers a request without data, so List handles no bytes.
 */
namespace Game.Meta;

public sealed class EmptyResponse : AbstractResponse
{
    public override void List(Wire w) { }
}
