/*
 * Shows one box with its award, its threshold and how often the player can open it now. The page
 * hands over the table row and itself through SetItemInfo first, since SetLockState reads the
 * page's purchase limit. A click claims the award or tells why there is none, and after a claim
 * the page fetches its state again.
 */
using GameMessages;

namespace Game;

/// <summary>A box on the plane's way. Each purchase of the player's own opens it once.</summary>
public class GroupBuyItem : Component
{
    public SceneObject m_BtnFx;
    public UIState<GroupBuyUI.RewardState> m_RewardState;
    public Image m_Icon;
    public Text m_Num, m_ExpText, m_ReceivedTimeText;
    public UITipsDialogController m_AwardTips;

    GroupBuyUI m_GroupBuyUI;
    GroupBuyTableInfo m_RewardInfo;
    bool m_CanReceive;

    public void SetItemInfo(GroupBuyTableInfo row, GroupBuyUI page)
    {
        (m_RewardInfo, m_GroupBuyUI) = (row, page);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(row.Icon);
        (m_Num.Value, m_ExpText.Value) = ("x" + row.AwardItem[(row.AwardItem.IndexOf('*') + 1)..], $"{row.MaxNum}");
        m_AwardTips.SetTips(StringUtility.Format(Localization.GroupBuyAwardTips, row.MaxNum), "");
    }

    public void SetLockState(GroupBuyUI.RewardState state, int canreceiveTime)
    {
        m_RewardState.State = state;
        m_ReceivedTimeText.Value = $"{canreceiveTime}/{m_GroupBuyUI.m_MaxBuyCount}";
        m_BtnFx.SetActive(m_CanReceive = canreceiveTime > 0);
    }

    public void OnClickOpenBox()
    {
        // The count decides, not the state, so a box in CanReceive with nothing left to open falls
        // through to the last tip. With a limit of 3, a player with 2 purchases is told
        // GroupBuyTips there, and one with 3 DogHadReceive.
        if (m_CanReceive)
            this.WhileShown().Claim(new HttpRequestOpenGruopBuyBox { requestRewardID = m_RewardInfo.Id }, static answer =>
                answer.items, m_GroupBuyUI.GetGroupBuyInfo);
        else if (m_RewardState.State == GroupBuyUI.RewardState.Lock) UILobby.Current?.ShowTips(m_AwardTips.m_Tips);
        else UILobby.Current?.ShowTips(m_GroupBuyUI.CanBuyMore() ? Localization.GroupBuyTips : Localization.DogHadReceive);
    }
}
