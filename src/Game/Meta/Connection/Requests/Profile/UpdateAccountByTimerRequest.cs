namespace Game.Meta;

public sealed class UpdateAccountByTimerRequest(AccountTimerType type, string arg)
    : AbstractRequest<UpdateAccountByTimerRequest.Response>(RequestType.UpdateAccountByTimer)
{
    public sealed class Response : AbstractResponse
    {
        public string code = "";
        public Account account = new();

        public override void List(Wire w)
        {
            w.Str(ref code);
            w.Record(ref account);
        }
    }

    public string timerType = type switch
    {
        AccountTimerType.LeagueSeason => "league_season",
        AccountTimerType.Shop => "shop",
        AccountTimerType.ResendMatchReadyEvent => "match_data",
        AccountTimerType.TutorialSceneFinished => "tutorial_scene_finished",
        AccountTimerType.VideoAdItemNotificationReceived => "video_ad_notify_received",
        AccountTimerType.SendVideoAdNotify => "send_video_ad_notify",
        AccountTimerType.SetShopSlots => "set_shop_slots",
        AccountTimerType.RateUs => "rate_us_sent",
        AccountTimerType.RateUsCustom => "rate_us_sent_custom",
        _ => "",
    };
    public string arg = arg;

    public override void List(Wire w)
    {
        w.Str(ref timerType);
        w.Str(ref arg);
    }
}
