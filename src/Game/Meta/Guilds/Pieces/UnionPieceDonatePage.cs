using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The members' wishes. While the player gives, rows keep their places; only a new wish of their own lays them anew.</summary>
public class UnionPieceDonatePage : UnionTab, IGuildList
{
    public UnionPieceDonateItem m_DonateItemTemp;
    public SceneObject m_Content, m_NoWishes;
    public ScrollRect m_ScrollView;

    public UIState<Wishes> m_WishBtn;

    List<UnionDonatePieceInfo> m_LastList = [];

    public enum Wishes { Wish, Wishing }

    public void OnClickWishing() => UILobby.Current?.ShowTips("每天一个愿望，实现了再许下一个");

    /// <summary>The wishes as they are now, from the first on.</summary>
    public void Load()
    {
        ScrollToTop();
        Renew();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.WhileShown().Listen(ref OnUnionPieceDonateListChanged, UpdateContent);
        // Pieces or a new day may have come while another page lay above.
        if (UnionDonatePieceList != null) UpdateContent();
    }

    public void Renew()
    {
        m_LastList = [];
        RefreshUnionPieceDonateList();
    }

    protected override void Draw(HttpResponsePlayerUnionInfo info) => m_WishBtn.State = info.hadRequestPiece != 0 ? Wishes.Wishing : Wishes.Wish;

    void ScrollToTop() => m_ScrollView.NormalizedPosition = new Vector2(0, 1);

    void UpdateContent()
    {
        UnionDonatePieceInfo[] wishes = UnionDonatePieceList?.unionDonatePieceList ?? [];
        bool hasWished = m_LastList is [var shown, ..] && wishes is [var first, ..] && first.pieceDonateId != shown.pieceDonateId
            && LocalDataCenter.IsMyRoleID(first.player.roleID);
        if (hasWished) ScrollToTop();
        if (hasWished || m_LastList.Count == 0) m_LastList = [.. wishes];
        else m_LastList = m_LastList.ConvertAll(old => Array.Find(wishes, wish => wish.pieceDonateId == old.pieceDonateId) ?? old);
        m_Content.Fill(m_DonateItemTemp, m_LastList, static (row, wish) => row.SetInfo(wish));
        m_NoWishes.SetActive(m_LastList.Count == 0);
    }
}
