using GameMessages;
using HomelandSocial;
using LightUI;

namespace Game;

/// <summary>A list of homes, with its own tabs: friends, followed players and visitors, or everyone and the own area.</summary>
public class HomeLandSocialPanelUI : RankPageViewUI
{
    public const int AreaTab = 1, VisitorsTab = 2;

    /// <summary>One of the tabs is for the player's area.</summary>
    public bool isRankTab;
    public Text? mAreaTxt, mAreaTxtSelected;

    /// <summary>0 with rows, else the picture of the empty list.</summary>
    public UIStateItem m_DataState;

    readonly List<RankMsgInfo> m_MsgInfos = [];

    public void UpdateArea()
    {
        m_Param = OwnArea;
        if (m_Param == "") return;
        mAreaTxt?.Value = m_Param;
        mAreaTxtSelected?.Value = m_Param;
    }

    /// <summary>In the records, so that rows which are out of view lose the mark too.</summary>
    public void ClearCleanState(uint uid)
    {
        foreach (RankMsgInfo home in m_MsgInfos.Where(home => home.headInfo?.roleID == uid))
            home.param2 = (HomeLandSocialRankItem.Number(home.param2) & ~(uint)OperateCodeSt.Clean).ToString();
    }

    protected override void InitializeComponents()
    {
        base.InitializeComponents();
        m_UITabPage?.OnTabChanged.Add(() => OnChangeTabType(m_UITabPage.GetSelectedTabIndex()));
        if (isRankTab) UpdateArea();
    }

    protected override void RequestRanks(int startID, int endID) => m_UIDataScrollView.Loading.Send(new HttpRequestHomeLandRanks
    {
        rankType = (int)m_RankType, tabType = m_TabType, param = isRankTab && m_TabType == AreaTab ? m_Param : "", startID = startID, endID = endID,
    }, OnHttpRanks);

    /// <summary>The last entry of an answer is the player's own place, which isn't listed.</summary>
    protected override void ShowInfo(HttpResponseNewRanks response)
    {
        if (m_UIDataScrollView.StartRequestIndex == 0) m_MsgInfos.Clear();
        int held = m_MsgInfos.Count;
        m_MsgInfos.AddRange((response.infos ?? []).SkipLast(1));
        m_DataState.State = m_MsgInfos.Count > 0 ? 0 : m_RankType == RankType.HOME_LAND_SOCIAL_RANK ? m_TabType + 1 : 1;
        m_UIDataScrollView.AddItems(CommonDataCollection.Rows(m_MsgInfos.Index().Skip(held),
            row => CommonDataCollection.Of("info", row.Item).With("tab", m_TabType).With("type", m_RankType).With("rank", row.Index)));
    }

    /// <summary>Unfolded again it is where the player left it, with what they have done in the homes meanwhile.</summary>
    protected override void OnEnabled()
    {
        OnEnterUI(0);
        if (m_UIDataScrollView.ItemCount > 0) OnComeBackUI();
    }

    /// <summary>Folded it only rests. A tab that is left is switched off itself.</summary>
    protected override void OnDisabled()
    {
        if (!Owner.ActiveSelf) OnExitUI();
    }
}
