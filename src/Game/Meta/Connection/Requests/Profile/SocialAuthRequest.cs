namespace Game.Meta;

public sealed class SocialAuthRequest() : AbstractRequest<SocialAuthRequest.Response>(RequestType.SocialAuth)
{
    public enum ResultType
    {
        Success,
        AccountsMismatch,
    }

    public sealed class Response : AbstractResponse
    {
        public ResultType result;

        /// <summary>Set if the login is already linked to another account.</summary>
        public MismatchedAccount? account;

        public override void List(Wire w)
        {
            w.Enum(ref result);
            if (result != ResultType.AccountsMismatch)
                return;
            account ??= new();
            w.Record(ref account);
        }
    }

    public string socialId = "";

    public override void List(Wire w) => w.Str(ref socialId);
}
