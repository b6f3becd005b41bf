/*
 * Requests the season records of the player shown and makes a banner for each, sorted by end time.
 * Setting a player first empties the list, so that the former player's banners are not seen during
 * the request. ShowSeasons then fills it from the answer.
 */
using GameMessages;

namespace Game;

/// <summary>A banner for each season that the player has played, the latest first.</summary>
public class MySpaceHonourSeasonPage : MySpaceTabPage
{
    const int c_Seasons = 24;

    public MySpaceHonourSeasonItem m_SeasonItemPrefab;
    public UIScrollRect m_Banners;
    public SceneObject m_Empty;

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        // The sign for no seasons waits for an answer, since an empty list means nothing before
        // that.
        m_Empty.SetActive(false);
        m_Banners.Content!.Fill(m_SeasonItemPrefab, 0);
        m_Banners.JumpToStart();
        this.DrawSoon(RequestSeasonRecords);
    }

    public void ShowSeasons(SeasonRecordInfo[] seasons)
    {
        m_Banners.Content!.Fill(m_SeasonItemPrefab, seasons.OrderByDescending(static season => season.endTime), static (banner, season) => banner.SetInfo(season));
        m_Empty.SetActive(seasons.Length == 0);
    }

    protected override void OnEnabled() => this.DrawSoon(RequestSeasonRecords);

    void RequestSeasonRecords() => this.RenewScope().Send(new HttpRequestSeasonRecords { playerID = PlayerID, endID = c_Seasons - 1 },
        answer => ShowSeasons(answer.seasonRecords ?? []));
}
