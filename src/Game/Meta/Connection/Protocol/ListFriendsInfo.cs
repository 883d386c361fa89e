namespace Game.Meta;

public sealed class ListFriendsInfo : IWired
{
    public AccountInfo[] friends = [];

    /// <summary>Who waits for an answer.</summary>
    public AccountInfo[] inviters = [];

    public void List(Wire w)
    {
        w.Records(ref friends);
        w.Records(ref inviters);
    }
}
