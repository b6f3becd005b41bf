/*
 * Loads a player's record and draws the worn title, the shown ones and the whole list from it.
 * Choosing a player or enabling the page schedules Load, whose answer goes through Take to
 * RefreshUI. Changes of titles call RefreshUI directly, and Validate runs every second to update
 * the times and redraw when a title runs out.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The title that a player wears, those on show, and all that there are, the owned ones first.</summary>
public class MySpaceTitlesPage : MySpaceTabPage
{
    public List<MySpaceTitleUseItem> m_ShowTitleList;
    public MySpaceTitleUseItem m_UseTitle;
    public MySpaceTitleItem m_TitleViewItem;
    public SceneObject m_TitleViewContent;

    /// <summary>Hidden until the player's titles are known.</summary>
    public SceneObject m_Root;

    HttpResponsePlayerInfo? m_PlayerInfo;
    List<MySpaceTitleItem> m_TitleViewItemList = [];

    /// <summary>
    /// True sorts above false, so with 3 and 7 owned out of 1 to 8 the order is 3, 7, 1, 2, 4, 5,
    /// 6, 8.
    /// </summary>
    public static IEnumerable<TitleConfigInfo> OnSortTitle(HttpResponsePlayerInfo player) =>
        LocalResources.TitleConfigsTable.OrderByDescending(row => IsOwnedTitle(row.Id, player)).ThenBy(static row => row.Id);

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        // Until the next record comes, this keeps RefreshUI from drawing the former player's
        // titles under the new id.
        m_PlayerInfo = null;
        m_Root.SetActive(false);
        this.DrawSoon(Load);
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        Titles.ListenToChanges(shown, RefreshUI);
        shown.Listen(ref OnNewTitleInfoChanged, RefreshUI);
        shown.Every(1, 1, Validate);
        this.DrawSoon(Load);
    }

    void Load()
    {
        // Renewed for each load, so that a late answer for the former player isn't taken.
        UIScope scope = this.RenewScope();
        if (IsMine) RefreshAssetsInfo(scope.Guard(() => Take(PlayerInfo!)));
        else scope.Send(new HttpRequestPlayerInfo { requestRoleID = PlayerID }, Take);
    }

    void Take(HttpResponsePlayerInfo player)
    {
        m_PlayerInfo = player;
        m_Root.SetActive(true);
        RefreshUI();
    }

    void RefreshUI()
    {
        if (m_PlayerInfo == null) return;
        // The model may have a newer record of the player by now.
        HttpResponsePlayerInfo player = IsMine ? PlayerInfo! : m_PlayerInfo;
        m_TitleViewItemList = m_TitleViewContent.Fill(m_TitleViewItem, OnSortTitle(player), (item, row) => item.SetData(row, PlayerID, player));
        m_UseTitle.SetData(Titles.Worn(player), PlayerID);
        // The position in m_ShowTitleList is the number of the place on show, so the order of that
        // list matters.
        foreach ((int i, MySpaceTitleUseItem slot) in m_ShowTitleList.Index()) slot.SetData(Titles.OnShow(player, i), PlayerID);
    }

    void Validate()
    {
        foreach (MySpaceTitleItem item in m_TitleViewItemList) item.ShowTime();
        if (!m_TitleViewItemList.Exists(static item => item.HasRunOut)) return;
        RefreshUI();
        if (IsMine) Titles.ReportTimeOut();
    }
}
