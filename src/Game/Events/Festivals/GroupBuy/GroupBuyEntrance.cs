/*
 * Asks for the packs whenever it is shown, stores the answer in the field shared with the group
 * buy page, and shows its object if at least one pack is listed. While joining runs, it asks again
 * when that time is over, because packs the player has not joined drop out then.
 */
using GameMessages;

namespace Game;

/// <summary>The lobby's way to the group buy: for all while players may join, afterwards only for those who have.</summary>
public class GroupBuyEntrance : EventDoor
{
    public override void Show() => CheckIsJoined();

    public void CheckIsJoined()
    {
        // Drops a check that an earlier call left waiting, so that repeated showing does not pile
        // them up.
        this.Cancel(CheckIsJoined);
        GameHttpManager.Inst?.SendNoWait(new HttpRequestGroupBuyActivity(), answer =>
        {
            GroupBuyActivityUI.GroupBuyInfo = answer;
            Owner.SetActive(answer.infos?.Any(GroupBuyActivityUI.IsListed) == true);
            if (answer.joinRemainTime > 0) this.After(answer.joinRemainTime, CheckIsJoined);
        });
    }

    public void OnClick()
    {
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.GroupBuy2Activity);
        LocalPlayerDatabase.ReportClickEvent("61");
    }

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.groupBuy2Time, settings.groupBuy2UnlockGrade);
    protected override bool HasNews(ModuleStatusTip states) => states.GetValue(ModuleType.GROUP_BUY_2_ACTIVITY, 0) > 0;
}
