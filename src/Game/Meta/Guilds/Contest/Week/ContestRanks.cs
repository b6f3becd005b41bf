using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A binder. A rank below 0 is undecided, and a row of rank 0 holds nothing but words.</summary>
public class UnionRank_ItemTemplate
{
    public UIState<PlaceMark> m_RankMarks;
    public UnionMatchUnionInfoItem m_Guild;
    public Text m_RankText, m_SourceText, m_TipsText;
    public SceneObject m_SelfBg;

    public void Bind(CommonDataCollection args)
    {
        UnionMatchRankInfo info = args.Get<UnionMatchRankInfo>("RankMsgInfo");
        m_RankMarks.State = UnionMatchUnionInfoItem.MarkOf(info.rank);
        m_Guild.SetInfo(info.rank == 0 ? null : info.union);
        (m_RankText.Value, m_SourceText.Value, m_TipsText.Value) = info.rank == 0 ? ("", "", info.union?.name)
            : (info.rank < 0 ? Localization.Undetermined : $"{info.rank}", $"{info.score}", "");
        m_SelfBg.SetActive(LocalDataCenter.InUnion && LocalDataCenter.IsMyUnion(info.union?.unionID ?? 0));
    }
}

/// <summary>The ranks of both courts in any session.</summary>
public class UnionMatchNewRanksUI : UIEventListener
{
    public Dropdown m_Dropdown;
    public RankPageViewUI m_KingRank, m_NormalRank;

    public static void OfferSessions(Dropdown choice, int latest)
    {
        choice.SetOptions([.. Enumerable.Range(1, Math.Clamp(latest, 0, 1000)).Reverse()
            .Select(static session => StringUtility.Format(Localization.UnionMatchSessions, session))]);
        choice.SetSilently(0);
    }

    public override void OnEnterUI(int param)
    {
        Opening.Send(new HttpUnionMatchGameDataRequest(), answer =>
        {
            OfferSessions(m_Dropdown, answer.totalSession);
            m_KingRank.InitView();
            m_NormalRank.InitView();
        });
        // A session begins at midnight.
        Opening.Listen(ref OverDayChecker.OnOverDay, () => Opening.Send(new HttpUnionMatchGameDataRequest(), answer => AddSessions(answer.totalSession)));
    }

    public void OnDropDownChange()
    {
        m_KingRank.ClearItems();
        m_NormalRank.ClearItems();
    }

    /// <summary>New ones come on top, and the reader stays with the one that is chosen.</summary>
    void AddSessions(int latest)
    {
        int added = latest - m_Dropdown.Options.Count;
        if (added <= 0) return;
        int chosen = m_Dropdown.Value + added;
        OfferSessions(m_Dropdown, latest);
        m_Dropdown.SetSilently(chosen);
    }
}

/// <summary>Lets a rank list show one of the sessions that are over.</summary>
public class UnionMatchDropdownList : Component
{
    public Dropdown m_Dropdown;
    public RankPageViewUI m_RankPage;

    int MaxCount;

    public void OnDropdownChanged(int value) => m_RankPage.OnChangeParam($"{MaxCount - value}");

    protected override void OnStart()
    {
        MaxCount = (Settings?.unionMatchNum ?? 0) - (UnionMatchTypeManager.GetMatchType() is UnionMatchType.MatchOver or UnionMatchType.MatchHide ? 0 : 1);
        UnionMatchNewRanksUI.OfferSessions(m_Dropdown, MaxCount);
    }
}
