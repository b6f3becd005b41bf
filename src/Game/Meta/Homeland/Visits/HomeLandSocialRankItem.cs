/*
 * Draws one row of a home list from a RankMsgInfo and the tab, type and rank that
 * HomeLandSocialPanelUI packs with it. SetInfo stores these and UpdateUI draws them, again
 * whenever the panel raises OnUserChange while the row is shown. A press stores the home's change
 * time as seen and goes on to the panel, which calls the visit callback and has the rows redrawn.
 */
using Game;
using GameMessages;
using LightUI;

namespace HomelandSocial;

/// <summary>A home in a list; pressing it goes there.</summary>
public class HomeLandSocialRankItem : Component
{
    public enum Ground { Plain, Own, Shown }

    const int c_Medals = 3;

    /// <summary>The three medals, then a number.</summary>
    public UIStateItem m_Rank;

    /// <summary>The player's own home, and the one that is being visited, stand out.</summary>
    public UIState<Ground> m_SelfBG;
    public Text m_RankText, m_VisitStatus, m_Account;
    public RemoteTexture m_Icon;
    public ShowVipInfo m_VipInfo;
    public HomeLandRank m_HomeLandRank;
    public HomeLandItemStateContentUI m_HomeLandItemStateContentUI;

    RankMsgInfo? msgInfo;
    RankType rankType;
    int tabId, rank;

    /// <summary>0 for what isn't one.</summary>
    public static uint Number(string? text) => uint.TryParse(text, out uint number) ? number : 0;

    public void SetInfo(CommonDataCollection args)
    {
        msgInfo = args.Get<RankMsgInfo>("info");
        tabId = args.Get<int>("tab");
        rankType = args.Get<RankType>("type");
        rank = args.Get<int>("rank");
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (msgInfo?.headInfo is not { } head) return;
        // The tab number alone isn't enough, as lists of another rank type count their tabs from 0
        // too.
        bool isVisitor = tabId == HomeLandSocialPanelUI.VisitorsTab && rankType == RankType.HOME_LAND_SOCIAL_RANK;
        bool own = LocalDataCenter.IsMyRoleID(head.roleID);
        // rank starts at 0: 0 to 2 pick a medal, and from 3 on all share the numbered state, where
        // rank 3 reads "4".
        m_Rank.State = Math.Min(rank, c_Medals);
        m_RankText.Value = (rank + 1).ToString();
        m_Rank.Owner.SetActive(!isVisitor);
        m_VisitStatus.Owner.SetActive(isVisitor);
        m_VisitStatus.Value = msgInfo.param3;
        m_Icon.SetTexture(own ? LocalPlayerDatabase.PlayerInfo?.publicInfo.icon : head.icon, null);
        m_SelfBG.State = own ? Ground.Own : head.roleID == HomelandUI.m_CurrentOpenRoleID ? Ground.Shown : Ground.Plain;
        m_Account.Value = head.name;
        m_VipInfo.SetHeadInfo(head);
        m_HomeLandRank.SetInfo(head, false);
        // Bit 1 is the new mark; the low two bits of param2 move up by one to become clean (2) and
        // gift (4). A changed home with param2 = 3 gives 1 + 2 * 3 = 7, all three marks.
        int code = checkOpState(head.roleID, Number(msgInfo.param1)) + 2 * (int)(Number(msgInfo.param2) & 3);
        m_HomeLandItemStateContentUI.SetOperateCode(own ? code & HomeLandItemStateContentUI.GiftState : code);
    }

    /// <summary>1 for a home that changed since the player last went there.</summary>
    public static int checkOpState(uint uid, uint serverTime) => HomeLandSocialRanksUI.Inst?.m_SocialStateStores.IsNew(uid, serverTime) == true ? 1 : 0;

    public void OnItemClick()
    {
        if (msgInfo?.headInfo is not { } head || HomeLandSocialRanksUI.Inst is not { } panel) return;
        // Must come before the panel's call, which redraws the rows: with the old time still
        // stored, the new mark would stay.
        panel.m_SocialStateStores.UpdateModifyTime(Number(msgInfo.param1), head.roleID);
        panel.OnSocialItemClick(head.roleID, msgInfo);
    }

    protected override void OnEnabled()
    {
        if (HomeLandSocialRanksUI.Inst is { } panel) this.WhileShown().Listen(ref panel.OnUserChange, UpdateUI);
    }
}

public class HomeLandSocialRanksUI_ItemTemplate
{
    public HomeLandSocialRankItem m_ItemTemplate;

    public void Bind(CommonDataCollection args) => m_ItemTemplate.SetInfo(args);
}
