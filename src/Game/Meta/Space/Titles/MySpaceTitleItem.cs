/*
 * Draws one row of the title list from a player's record. The page calls SetData for each redraw
 * and ShowTime every second, then reads HasRunOut to learn whether the list must be drawn anew.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A title in the list of all: in colour with its time when it is owned, else grey.</summary>
public class MySpaceTitleItem : Component
{
    public enum Possession { Owned, NotOwned }

    public Text m_NameText, m_TimeText;
    public TitleArt m_Title;
    public Image m_NoOwondImage;
    public UIState<Possession> m_State;
    public SceneObject m_InShow, m_InUse, m_TitleRedPoint;
    public UIPopup m_MySpaceTitleInfo;

    /// <summary>
    /// Null for a title that isn't owned, so HasRunOut is false for it. A redraw that finds a title
    /// no longer owned thereby ends the row's report.
    /// </summary>
    TitleServerData? m_ServerData;
    uint m_PlayerID;

    public int TitleId { get; private set; }

    /// <summary>The title was owned when it was drawn, and no longer is.</summary>
    public bool HasRunOut => m_ServerData is { expiredTimeLeft: 0 };

    public void SetData(TitleConfigInfo row, uint playerID, HttpResponsePlayerInfo playerInfo)
    {
        bool owned = IsOwnedTitle(row.Id, playerInfo);
        (TitleId, m_PlayerID, m_ServerData) = (row.Id, playerID, owned ? GetTitleServerData(row.Id, playerInfo.titles) : null);
        m_State.State = owned ? Possession.Owned : Possession.NotOwned;
        m_NameText.Value = row.Name;
        m_Title.Show(owned ? row.Id : 0);
        m_NoOwondImage.Sprite = SpriteSource.Inst.FindSprite(row.GreyIcon);
        m_InShow.SetActive(IsInShowTitle(row.Id, playerInfo));
        m_InUse.SetActive(Titles.Worn(playerInfo) == row.Id);
        // The new titles are those of the local player; without the check of the id, the same
        // title in another player's list would be marked as well.
        m_TitleRedPoint.SetActive(owned && LocalDataCenter.IsMyRoleID(playerID) && ArrayUtility.Contains(GarderobeNewObtain?.newTitles, row.Id));
        ShowTime();
    }

    public void ShowTime() => m_TimeText.Value = Titles.TimeLeft(m_ServerData);
    public void OnClick() => MySpaceTitleInfo.Open(m_MySpaceTitleInfo, TitleId, m_PlayerID);
}
