namespace Game.Meta;

public sealed class ExecDebugCmdRequest(string cmd)
    : AbstractRequest<ExecDebugCmdRequest.Response>(RequestType.ExecDebugCmd)
{
    public enum ResultType
    {
        Success,
        Failure,
    }

    public sealed class Response : ResultResponse<ResultType>
    {
        public string[] logRecords = [];

        public override void List(Wire w)
        {
            base.List(w);
            if (IsSuccess)
                w.Strs(ref logRecords);
        }
    }

    public string cmd = cmd;

    public override void List(Wire w) => w.Str(ref cmd);
}
