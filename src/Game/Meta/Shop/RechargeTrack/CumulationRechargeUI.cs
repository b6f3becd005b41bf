/*
 * Shows the amount paid during the event, a progress bar and a row for each award tier. OnEnabled
 * draws an empty state first, then requests the real figures and passes the answer to the same
 * Draw. Draw pairs the tiers of the table with the rows of m_Award by position, so the order of
 * that list matters.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Awards for all that the player has paid during the event, tier by tier.</summary>
public class CumulationRechargeUI : Component, IExample
{
    public List<CumulationRechargeAward> m_Award;
    public Image m_Process;
    public Text m_MyRechargeAmountText, m_ActivityTime, m_TimeLeft;

    public void OnClickRechargeBtn() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.DiamondStore);

    protected override void OnEnabled()
    {
        if (Settings?.cumulationRechargeTime is { } time)
        {
            m_ActivityTime.Value = UITimeText.FormatDays(time);
            m_TimeLeft.CountTo(time.endDate);
        }
        Draw(new() { hadReceive = [] });
        this.WhileShown().Send(new HttpRequestCumulationRechargeInfos(), answer =>
        {
            Draw(answer);
            // Must follow Draw, which hands the rows their new status; the module's mark stays
            // while a tier can still be claimed.
            if (!m_Award.Exists(static tier => tier.m_Step.State == RewardStep.Stage.Claimable))
                ModuleStatusTip.Inst?.ClearStatus(ModuleType.CUMULATION_RECHARGE, 0);
        });
    }

    void Draw(HttpResponseCumulationRechargeInfos info)
    {
        // Tiers beyond the rows are dropped, and rows beyond the tiers are hidden below.
        CumulationRechargeInfo[] tiers = [.. LocalResources.CumulationRecharge.Take(m_Award.Count)];
        m_MyRechargeAmountText.Value = $"{info.recharge}";
        m_Process.FillAmount = LadderStep.Progress(Array.ConvertAll(tiers, static tier => tier.RechargeAmount), info.recharge);
        foreach ((int i, CumulationRechargeAward award) in m_Award.Index())
        {
            award.Owner.SetActive(i < tiers.Length);
            // Received tiers are numbered from 1: hadReceive [1, 2] stands for rows 0 and 1.
            if (i < tiers.Length) award.SetAwardStatus(info.recharge >= tiers[i].RechargeAmount,
                ArrayUtility.Contains(info.hadReceive, i + 1), i + 1, tiers[i]);
        }
    }

    IEnumerable<ExampleState> IExample.States => [new("claimable", () => Draw(new() { recharge = 98, hadReceive = [1, 2] })) { MadeUp = true }];
}
