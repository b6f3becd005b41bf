using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What the results of a match ask too: which room to play in, and whether there are beans to be had.
public partial class JackpotRoomsUI
{
    static bool IsOfToday => LocalPlayerDatabase.JackpotInfo is { } info && !UtcTimeStamp.IsCrossDay(info.beginTime, UtcTimeStamp.Now);
    static string OpeningHours => LocalPlayerDatabase.JackpotInfo is not { } info ? ""
        : new PlayHours(new(info.beginTime, info.endTime)).IsAllDay ? Localization.OpenAllDay : $"{FormatDate(info.beginTime)}--{FormatDate(info.endTime)}";

    public static string FormatDate(int timeStamp) => UITimeText.FormatTime(timeStamp);

    /// <summary>The first that fits the player's beans, else the last.</summary>
    public static JackpotRoomInfo? GetAdviceRoom() =>
        LocalResources.JackpotRoomsTable.Find(static room => room.CompareSugarBean(Beans) == 0) ?? LocalResources.JackpotRoomsTable.LastOrDefault();

    /// <summary>Finds the room to play in, which may be another than the one asked for.</summary>
    public static void TryOpenRoom(int roomID, ObjectCallback<JackpotRoomInfo>? onSuccess, VoidCallback? OnFailed)
    {
        // Yesterday's hours are over, whatever today's are.
        if (IsOfToday) Check();
        else RefreshJackpotInfo(Check, OnFailed);

        void Check()
        {
            JackpotRoomInfo room = LocalResources.JackpotRoomsTable.Find(roomID) ?? new() { Id = roomID };
            if (UtcTimeStamp.Now < LocalPlayerDatabase.JackpotInfo!.beginTime || UtcTimeStamp.Now > LocalPlayerDatabase.JackpotInfo.endTime)
            {
                UILobby.Current?.ShowTips(StringUtility.Format(Localization.OpeningTimeFormat, room.RoomName, OpeningHours));
                OnFailed?.Invoke();
            }
            else if (room.CompareSugarBean(Beans) == 0) onSuccess?.Invoke(room);
            // With the pack there may be too many for the room.
            else if (Beans < room.MinSugarBean)
                ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.SugarBeanNotenough, (long)(room.MinSugarBean - Beans), () => RefreshPlayerInfo(Check), OnFailed);
            else
                UILobby.Ask(StringUtility.Format(Localization.TooManySugarBeanTips, StringUtility.FormatAmount(Beans)),
                    () => onSuccess?.Invoke(GetAdviceRoom()!), OnFailed, yes: Localization.QuickStart);
        }
    }

    /// <summary>Gives the day's beans to players who have too few.</summary>
    public static void TryGetBenefit(CommonRewardPopupUI? commonRewardPopup, VoidCallback? onSuccess, VoidCallback? onFailed)
    {
        if (!JackpotBenefitAvailable) onFailed?.Invoke();
        else GetJackpotBenefit(answer =>
        {
            if (answer.benefit == 0) Debugger.LogWarning($"GetJackpotBenefit error usedCnt = {answer.benefitUsedCnt}");
            else ShowBeans(commonRewardPopup, answer.benefit + answer.benefitExtra, TipsOf(answer));
        }, () => RefreshPlayerInfo(onSuccess), onFailed);
    }

    static string TipsOf(HttpResponseJackpotBenefit given) => given.benefitExtra >= 1 && IsMyVip
        ? StringUtility.Format(Localization.JackpotBenefitVipTips, given.benefit, given.benefitExtra,
            LocalResources.VipConfigsTable.Find(1)?.Name, given.benefitUsedCnt,
            LocalPlayerDatabase.JackpotInfo?.benefitTotalCnt)
        : StringUtility.Format(Localization.JackpotBenefitTips, given.benefit, given.benefitUsedCnt, LocalPlayerDatabase.JackpotInfo?.benefitTotalCnt);

    static void ShowBeans(CommonRewardPopupUI? template, int beans, string tips)
    {
        CommonRewardPopupUI.Show(template, [new ItemInfo { itemID = SugarBeanStoreUI.ItemID, itemCount = beans }], null)?.SetTips(tips);
        RefreshAssetsInfo();
    }
}
