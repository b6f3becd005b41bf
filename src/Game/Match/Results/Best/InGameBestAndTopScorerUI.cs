using GameMessages;

namespace Game;

/// <summary>The page of the match's best player, and beside it the first of each ranking.</summary>
public class InGameBestAndTopScorerUI : Component
{
    public InGameBestItem m_Best;

    /// <summary>A line for each ranking: length, eaten, kills, destroyed.</summary>
    public SceneObject m_TopLayout;
    public Button? m_ShareButton;

    /// <summary>For the page's first showing, with the player as the best or somebody else.</summary>
    public AudioItem m_OwnSound, m_OtherSound;

    /// <summary>The player is the best.</summary>
    [NonSerialized] public bool m_CanShowShareButton;
    [NonSerialized] public bool m_Animated;

    public void SetInfo(PlayerSummaryInfo? mvp, PlayerSummaryRankInfo?[]? ranks)
    {
        if (mvp == null || ranks == null) return;
        m_Best.SetInfo(mvp, MatchOutcome.GetNameInfo(mvp.id));
        for (int i = 0; i < m_TopLayout.Children.Count; i++)
        {
            InGameOtherResultItem? row = m_TopLayout.Children[i].GetBelow<InGameOtherResultItem>(inactiveToo: true);
            PlayerSummaryRankInfo? top = i < ranks.Length ? ranks[i] : null;
            // Nobody is the best at what nobody has done.
            m_TopLayout.Children[i].SetActive(row != null && top?.param > 0);
            if (top != null) row?.SetInfo(top.id, top.rank, top.param, MatchOutcome.GetNameInfo(top.id), 0, true);
        }
        m_CanShowShareButton |= InGameScene.Inst is { } scene && scene.PlayerID == mvp.id;
    }

    public void TryShowShareButton()
    {
        if (!m_CanShowShareButton || !m_ShareButton.Alive()) return;
        bool shares = GameRuntimeMP.EnableShareInGame && !GameRuntimeMP.IsCustomRoom && !GameRuntimeMP.IsLargeHeadMode;
        m_ShareButton.Owner.SetActive(shares);
        if (shares) SetShareInfo();
    }

    public void SetShareInfo() => SharePreviewInfo.OfMine(SharePreviewInfo.ShareType.Best)?.SetBestInfo(m_Best.IsMySelf, false);

    protected override void OnCreated() => m_ShareButton?.Owner.SetActive(false);

    protected override void OnEnabled()
    {
        m_Best.Owner.Get<Animator>()?.Trigger(m_Animated ? "OnlyWing" : "BestWing");
        m_Animated = true;
    }

    protected override void OnStart()
    {
        if (MatchOutcome.Ranks is not { } ranks) return;
        SetInfo(ranks.mvp, Array.ConvertAll([ranks.lengthRanks, ranks.eatRanks, ranks.killRanks, ranks.destroyRanks], static list => list?.FirstOrDefault()));
        SoundManager.PlayOnce(m_Best.IsMySelf ? m_OwnSound : m_OtherSound);
    }
}
