/*
 * Fetches the state of the packs from the servers, on entry and then by polling, and keeps the
 * latest answer in a static field that the rows and the lobby's entrance read too. An answer first
 * replaces that field, then sets the countdown, then goes to the list. If the listed packs have
 * changed, the list is built anew; otherwise a callback tells the rows to redraw themselves. Rows
 * carry just a pack ID and look up the rest in the shared answer, so the field has to be set
 * before either happens.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Packs that get cheaper the more players join them. When joining is over, those who have joined may buy.</summary>
[PerLogin]
public class GroupBuyActivityUI : UIEventListener, IExample
{
    public const int NotJoined = 1, Joined = 2, CanBuy = 3;

    const int c_PollSeconds = 10;

    public static HttpResponseGroupBuyActivity? GroupBuyInfo;
    public static VoidCallback? OnGroupBuyInfoRefresh;

    public Text m_ActivityTime, m_RemainTime;
    public UIDataScrollView m_UIDataScrollView;

    int[]? m_Listed;
    Poller? m_Poller;

    public static bool IsJoining => GroupBuyInfo is { joinRemainTime: > 0 };

    /// <summary>
    /// While joining runs, a pack of status 1, 2 or 3 is listed alike. Once joinRemainTime is 0,
    /// status 1 drops out and 2 and 3 stay.
    /// </summary>
    public static bool IsListed(GroupBuyInfo pack) => IsJoining || pack.status != NotJoined;

    public static GroupBuyInfo? GetGroupBuyPackInfo(int ID) => GroupBuyInfo?.infos?.FirstOrDefault(pack => pack.groupPackId == ID);

    public override void OnEnterUI(int param)
    {
        (m_Listed, m_RemainTime.Value) = (null, "");
        m_ActivityTime.Value = Localization.ActivityTimeFormat + Settings?.groupBuy2Time.Written(UITimeText.FormatYearMonthDayDate);
        ReportClickEvent("82");
        RefreshHttp();
    }

    public override void OnExitUI() => GameHttpManager.Inst?.SendNoWait(new HttpRequestGroupBuyExit(), static _ => ModuleStatusTip.Inst?.RefreshStatus());

    public void RefreshHttp()
    {
        // A join, a purchase or the end of the countdown also leads here, so the old poller must
        // stop before a new one starts, or both would go on asking.
        m_Poller?.Stop();
        Opening.Send(new HttpRequestGroupBuyActivity(), RefreshUI);
        m_Poller = Opening.Poll(c_PollSeconds, c_PollSeconds, static () => new HttpRequestGroupBuyActivity(), RefreshUI);
    }

    void RefreshUI(HttpResponseGroupBuyActivity answer)
    {
        GroupBuyInfo = answer;
        // joinRemainTime is a span and is added to now, while endDate is already a point in time.
        // When joining ends, a fresh request brings the statuses for buying.
        if (IsJoining) CountDown(UtcTimeStamp.Now + answer.joinRemainTime, Localization.GroupBuyJoinRemainTime, RefreshHttp);
        else CountDown(Settings?.groupBuy2Time?.endDate ?? 0, Localization.GroupBuyRemainTime, null);

        int[] packs = [.. (answer.infos ?? []).Where(IsListed).Select(static pack => pack.groupPackId)];
        // m_Listed is null after entry, so the first answer builds the list even if the packs are
        // those of the last visit.
        if (m_Listed?.SequenceEqual(packs) == true) OnGroupBuyInfoRefresh.Raise();
        else m_UIDataScrollView.SetItems(CommonDataCollection.Rows("ID", m_Listed = packs));
    }

    void CountDown(int end, string format, VoidCallback? onEnd) =>
        m_RemainTime.CountTo(end, onEnd, left => StringUtility.Format(format, UITimeText.GetFormatTime3Unit(left)));

    IEnumerable<ExampleState> IExample.States =>
    [
        new("missed", static () => { }, "GroupBuy2Activity:2"),
        new("sale", () => RefreshUI(new()
        {
            infos = [.. GroupBuyInfo!.infos.Select(static (pack, i) =>
                new GroupBuyInfo { groupPackId = pack.groupPackId, status = i == 0 ? Joined : CanBuy, joinedNum = 620 - 130 * i })],
        })) { MadeUp = true },
    ];
}

public class GroupBuyActivityUI_ItemTemplate
{
    public GroupBuyItemTemplate m_ItemTemplate;

    public void Bind(CommonDataCollection args) => m_ItemTemplate.SetInfo(args.Get<int>("ID"));
}
