using GameMessages;

namespace Game;

/// <summary>What each tier of ranks gets when the contest is decided.</summary>
[PerLogin]
public class CampRankAwardUI : Component, IExample
{
    static HttpResponseCampRankAwards? m_Info;

    public UIScrollRect m_Scroll;
    public SceneObject m_Tiers;
    public CampRankAwardItem m_Tier;

    string IExample.Event => "CampAgainst:2";

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref CampAgainstUI.m_OnRefresh, Draw);
        // The list itself is enabled after this, and a hidden one doesn't scroll.
        if (m_Info != null) this.DrawSoon(ShowOwnTier);
        else
            this.WhileShown().Send(new HttpRequestCampRankAwards(), answer =>
            {
                m_Info = answer;
                ShowOwnTier();
            });
    }

    void ShowOwnTier()
    {
        Draw();
        m_Scroll.ScrollToItem(Math.Max(0, Array.FindIndex(m_Info?.awards ?? [], CampRankAwardItem.IsMine)), false);
    }

    void Draw() => m_Tiers.Fill(m_Tier, m_Info?.awards, static (row, tier) => row.SetInfo(tier));

    void IExample.ShowExample() => CampAgainstUI.RefreshAllInfo();
}
