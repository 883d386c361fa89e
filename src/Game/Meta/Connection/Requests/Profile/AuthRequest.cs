namespace Game.Meta;

public sealed class AuthRequest() : AbstractRequest<AuthRequest.Response>(RequestType.Auth)
{
    public sealed class Response : AbstractResponse
    {
        public Account account = new();

        /// <summary>Only included if the game data has changed.</summary>
        public Patch? patch;
        public Patch? localizationPatch;
        public Event evnt = new();
        public Sale[] sales = [];

        public override void List(Wire w)
        {
            w.Record(ref account);
            w.Optional(ref patch);
            w.Optional(ref localizationPatch);
            w.Record(ref evnt);
            w.Records(ref sales);
        }
    }

    public string deviceId = "";
    public string patchSha1 = "";
    public string language = "";
    public string localizationPatchSha1 = "";

    public override void List(Wire w)
    {
        w.Str(ref deviceId);
        w.Str(ref patchSha1);
        w.Str(ref language);
        w.Str(ref localizationPatchSha1);
    }
}
