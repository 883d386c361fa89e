namespace Game.Meta;

public sealed class ListFriendsInfo : IWired
{
    public AccountInfo[] friends = [];

    /// <summary>Players who have sent a friend request and wait for an answer.</summary>
    public AccountInfo[] inviters = [];

    public void List(Wire w)
    {
        w.Records(ref friends);
        w.Records(ref inviters);
    }
}
