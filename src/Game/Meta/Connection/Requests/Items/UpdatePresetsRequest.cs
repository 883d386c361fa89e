namespace Game.Meta;

public sealed class UpdatePresetsRequest()
    : AbstractRequest<ResultResponse<UpdatePresetsRequest.ResultType>>(RequestType.UpdatePresets)
{
    public enum ResultType
    {
        Success,
        InvalidPresets,
    }

    public int activePreset;
    public Game.Account.Preset[] presets = [];

    public override void List(Wire w)
    {
        w.U8(ref activePreset);
        w.Items(ref presets, (ref Game.Account.Preset preset) =>
        {
            preset ??= new();
            w.Id(ref preset.primaryWeaponId);
            w.Id(ref preset.secondaryWeaponId);
            w.Id(ref preset.firstAbilityId);
            w.Id(ref preset.secondAbilityId);
            w.Id(ref preset.heroId);
        });
    }
}
