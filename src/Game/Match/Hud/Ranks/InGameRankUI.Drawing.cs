/*
 * Fills the rows of the board from the last ranking, once per frame and only where a flag says
 * that something new has come. m_RankList holds the row objects, which stay at their places, and
 * m_Shown the data that moves among them. Draw fills a row and also notes whether and where the
 * player is in it, so the flags have to be cleared before the rows are drawn and read after.
 * Between rankings CountOn keeps the own row up to date.
 */
using GameMessages;

namespace Game;

// Draws what has come since the last frame.
public partial class InGameRankUI
{
    /// <summary>Who stands in which row.</summary>
    readonly List<RankInfo> m_Shown = [];

    /// <summary>The player's place among the rows, from 0.</summary>
    int m_OwnPlace;

    protected override void OnFrame()
    {
        // The refresh flags stay set, so a ranking that came while the medals were open is drawn
        // once they close.
        if (GameRuntimeMP.IsPlayWithTeam || GameRuntimeMP.SingleArenaMode || m_ShowingMedalRank) return;
        // This goes first: it settles m_PlayerInTopRanks for the steps below, and finds the empty
        // names that RequestNames asks for.
        if (m_RankRefreshed && m_RankSync != null) UpdateRankContent(m_RankSync.topRanks);
        if (m_MyRankRefreshed && !m_PlayerInTopRanks) UpdateMyRankContent(m_MyRankItem!);
        if (m_ExistEmptyNameInfo) RequestNames();
        if (m_PlayerInTopRanks && GameRuntimeMP.RanksBy == MedalType.FinalLength && PlayerController.Inst?.Slither is { Score: > 0, Body.Dead: false } own)
            CountOn(own.Score);
    }

    /// <summary>
    /// The ranking comes once a second, and the length beside the map would be ahead of it. So the own row counts on, and changes
    /// places with those that it passes.
    /// </summary>
    void CountOn(float length)
    {
        // With rows of 900, 800 and 700, an own length of 850 in the last goes up one place, and
        // the 800 moves down. Equal scores don't change places.
        int before = m_OwnPlace, place = before;
        while (place > 0 && length > m_Shown[place - 1].score) place--;
        while (place + 1 < m_Shown.Count && length < m_Shown[place + 1].score) place++;
        if (place != before)
        {
            RankInfo own = m_Shown[before];
            m_Shown.RemoveAt(before);
            m_Shown.Insert(place, own);
            // The rows between the old and the new place have shifted too. Draw also sets
            // m_OwnPlace to the new one.
            for (int i = Math.Min(before, place); i <= Math.Max(before, place); i++) Draw(i, m_Shown[i]);
        }
        // Comes after Draw, which writes the older score of the ranking into the row.
        m_RankList[place].m_Score.Value = NumberText.Grouped((int)length);
    }

    void UpdateRankContent(RankInfo[] ranks)
    {
        // Draw only ever sets m_PlayerInTopRanks, so it must be false before the first row.
        m_RankRefreshed = m_PlayerInTopRanks = false;
        m_Shown.Clear();
        // A copy, since CountOn reorders m_Shown while UpdateMyRankContent reads places from the
        // message. Entries beyond the rows are left out.
        m_Shown.AddRange(ranks.AsSpan(0, Math.Min(ranks.Length, m_RankList.Count)));
        m_Board.SetActive(true);
        // Three rows make 74 + 33 * 3 = 173.
        m_Board.SizeDelta = m_Board.SizeDelta with { Y = c_BoardRim + c_RowHeight * m_Shown.Count };
        for (int i = 0; i < m_RankList.Count; i++)
        {
            m_RankList[i].Owner.SetActive(i < m_Shown.Count);
            if (i < m_Shown.Count) Draw(i, m_Shown[i]);
        }
        m_MyRankItem!.m_BlueVipIcon?.SetRoleID(InGameScene.Inst?.PlayerID ?? 0);
        m_MyRank.SetActive(!m_PlayerInTopRanks);
    }

    void Draw(int place, RankInfo info)
    {
        InGameRankItem row = m_RankList[place];
        row.m_Score.Value = NumberText.Grouped((int)info.score);
        row.m_SlitherName.Value = NameOf(row, info.id);
        if (GameRuntimeMP.IsOfficialCompetition) row.m_Rank.m_Image.Enabled = false;
        m_ExistEmptyNameInfo |= row.m_SlitherName.Value == "";
        bool own = info.id == InGameScene.Inst?.PlayerID;
        m_PlayerInTopRanks |= own;
        if (own) m_OwnPlace = place;
        row.SetLook(own, own ? OwnColor : ColorOf(place));
        row.m_BlueVipIcon?.SetRoleID(info.id);
        row.m_IsFriend?.SetActive(LocalPlayerDatabase.IsInFriendList(info.id));
    }

    /// <summary>
    /// Gives "" while the name is unknown, which makes Draw ask for names. It also sets the row's
    /// VIP look.
    /// </summary>
    static string NameOf(InGameRankItem row, uint id)
    {
        if (InGameSceneMP.Inst is { } online)
        {
            NameInfo? info = online.GetNameInfo(id);
            if (info != null) row.m_VipInfo?.SetHeadInfo(info.id, info.publicInfo);
            return info?.name ?? "";
        }
        row.m_VipInfo?.m_VipMark?.SetActive(false);
        if (id == LocalDataCenter.MyRoleID) row.m_VipInfo?.SetHeadInfo(id, LocalPlayerDatabase.PlayerInfo?.publicInfo);
        else row.m_VipInfo?.ClearTitle();
        return InGameSceneSP.Inst?.GetSlitherName(id) ?? "";
    }

    void UpdateMyRankContent(InGameRankItem row)
    {
        Slither? own = PlayerController.Inst?.Slither;
        if (GameRuntimeMP.RanksBy is MedalType.TotalEat or MedalType.TotalKill or MedalType.DestroyLength && m_RankSync != null)
        {
            // Length is not what the server tells there, so the row waits for a ranking that has it.
            int place = Array.FindIndex(m_RankSync.topRanks, static rank => rank.id == InGameScene.Inst?.PlayerID);
            // m_MyRankRefreshed stays set, so the next frame tries again.
            if (place < 0) return;
            (row.m_Score.Value, row.m_Rank.text) = (NumberText.Grouped((int)m_RankSync.topRanks[place].score), NumberText.Of(place + 1));
        }
        else if (own == null || own.Body.Dead || own.Rank == 0) (row.m_Score.Value, row.m_Rank.text) = ("-", "-");
        else
        {
            // With ten rows above, an own rank of 9 is shown as 11, and one of 25 stays 25.
            int score = GameRuntimeMP.IsOfficialCompetition ? own.CompositeScore : (int)MathF.Floor(own.Score);
            // The rows above are up to a second older: a place among them would stand there twice.
            int rows = Math.Min(m_RankSync?.topRanks.Length ?? 0, m_RankList.Count);
            (row.m_Score.Value, row.m_Rank.text) = (NumberText.Grouped(score), NumberText.Of(Math.Max(own.Rank, rows + 1)));
        }
        m_MyRankRefreshed = false;
        if (GameRuntimeMP.IsOfficialCompetition) row.m_Rank.m_Image.Enabled = false;
        // Only fills a gap, so a name that was set before is kept.
        if (own != null && row.m_SlitherName.Value == "") row.m_SlitherName.Value = own.name;
        if (InGameSceneMP.Inst?.PlayerNameInfo is { } online) row.m_VipInfo?.SetHeadInfo(online.id, online.publicInfo);
        else row.m_VipInfo?.SetHeadInfo(LocalDataCenter.MyRoleID, LocalPlayerDatabase.PlayerInfo?.publicInfo);
    }

    void RequestNames()
    {
        // Without a link the flag stays set, and no try is used up.
        if (GameNetManager.Inst is not { } link) return;
        m_ExistEmptyNameInfo = false;
        // Cleared above, the flag comes back when a row is drawn that still lacks its name. After
        // TryCount requests nothing more is sent.
        if (TryCount-- > 0) link.Send(new CmdWantNameInfo());
    }
}
