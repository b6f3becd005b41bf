using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The lobby's numbers of what is new, and what single states mean.
public partial class ModuleStatusTip
{
    public LobbyStatusTipContainer? mFansTipCon, mFlowerTipCon, mNewGiftTipCon, mNewNoteTipCon, mNewVisitorTipCon;

    /// <summary>The servers' answer tells how many are new in all. What is pushed between two answers is added.</summary>
    void ClearCounters()
    {
        foreach (LobbyStatusTipContainer? counter in (ReadOnlySpan<LobbyStatusTipContainer?>)
            [mFansTipCon, mFlowerTipCon, mNewGiftTipCon, mNewNoteTipCon, mNewVisitorTipCon])
            counter?.Clear();
    }

    /// <summary>The list of fans begins with the new ones and marks as many as are counted here.</summary>
    public void ShowNewFansTips(int fansNum)
    {
        mFansTipCon?.SetNumber(fansNum);
        GameRuntimeMP.NewFansNotificationState = ArrayUtility.Create(Math.Max(0, mFansTipCon?.mCount ?? fansNum), true);
    }

    public void ShowNewFlowersTips(int flowersNum) => Count(mFlowerTipCon, flowersNum);
    public void ShowNewGiftTips(int newGiftNum) => Count(mNewGiftTipCon, newGiftNum);
    public void ShowNewVisitorTips(int newVisitorNum) => Count(mNewVisitorTipCon, newVisitorNum);
    public void ShowNewNotesTips(int newNotesNum) => Count(mNewNoteTipCon, newNotesNum);

    public void CloseNewVisitorTips() => See(ModuleType.NEW_VISITORS);

    /// <summary>What the player has before them is no news at home any more, whichever way they came, and also when it came just now.</summary>
    public void See(ModuleType news)
    {
        ClearStatus(news, 0);
        LobbyStatusTipContainer? counter = news switch
        {
            ModuleType.FANS => mFansTipCon,
            ModuleType.FLOWERS => mFlowerTipCon,
            ModuleType.NEW_GIFTS => mNewGiftTipCon,
            ModuleType.NEW_NOTES => mNewNoteTipCon,
            ModuleType.NEW_VISITORS => mNewVisitorTipCon,
            _ => null,
        };
        counter?.Clear();
    }

    void Count(LobbyStatusTipContainer? counter, int more)
    {
        m_Dirty = true;
        counter?.SetNumber(more);
    }

    /// <summary>There is room for three of these four; the flowers make way until one of the others was seen.</summary>
    public void MakeRoom() => mFlowerTipCon?.Owner.SetActive(mFlowerTipCon.active
        && !(mNewNoteTipCon is { active: true } && mNewGiftTipCon is { active: true } && mNewVisitorTipCon is { active: true }));

    void ForgetGreetings()
    {
        m_LevelBoxId = m_SpecialBoxId = m_MonthCardRechargeItemID = m_JackpotLoseSugarBean = m_RechargeStatus = 0;
        m_QQNameOccupied = m_HasUpdateRebate = m_HasNewGradeReward = false;
        HomelandHarvested = 0;
    }

    void Heed(ModuleType module, int state)
    {
        switch (module)
        {
            case ModuleType.FANS: ShowNewFansTips(state); break;
            case ModuleType.FLOWERS: ShowNewFlowersTips(state); break;
            case ModuleType.NEW_NOTES: ShowNewNotesTips(state); break;
            case ModuleType.NEW_GIFTS: ShowNewGiftTips(state); break;
            case ModuleType.NEW_VISITORS: ShowNewVisitorTips(state); break;

            case ModuleType.LEVEL_BOX: m_LevelBoxId = state; break;
            case ModuleType.SPECIAL_BOX: m_SpecialBoxId = state; break;
            case ModuleType.QQNAME_OCCUPIED: m_QQNameOccupied = true; break;
            case ModuleType.UPDATE_REBATE: m_HasUpdateRebate = true; break;
            case ModuleType.RECHARGE_VIP: m_MonthCardRechargeItemID = state; break;
            case ModuleType.JackpotLoseSugarBean: m_JackpotLoseSugarBean = state; break;
            case ModuleType.GLORY_REWARD: m_HasNewGradeReward |= state >= 1; break;
            case ModuleType.RECHARGE_DIAMOND:
                m_RechargeStatus = state;
                Debugger.Log("OnHttpRequestModuleStatus:RechargeRecords");
                break;

            case ModuleType.PIECERESTOREACTIVITY: SkinActivityDownIcon.HasPieceRestoreAwards = state != 0; break;
            case ModuleType.HOMELAND_HARVEEST: HomelandHarvested = state; break;
        }
    }
}
