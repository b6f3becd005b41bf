/*
 * Shows the title in one place and opens its description on a click. The type decides how the
 * place is cleared: Player takes the worn title off, Space removes one from show.
 */
namespace Game;

public enum MySpaceTitleUseItemType { Space, Player }

/// <summary>The place of the worn title, or one of those on show.</summary>
public class MySpaceTitleUseItem : Component
{
    public enum Place { Filled, Vacant }

    public MySpaceTitleUseItemType m_Type;
    public UIPopup m_MySpaceTitleInfo;
    public UIState<Place> m_State;
    public SceneObject m_ClearBtn;
    public TitleArt m_TitlePanel;

    uint m_PlayerID;

    /// <summary>0 while it is empty.</summary>
    public int TitleId { get; private set; }

    public void SetData(int titleId, uint playerID)
    {
        (TitleId, m_PlayerID) = (titleId, playerID);
        m_State.State = titleId > 0 ? Place.Filled : Place.Vacant;
        m_TitlePanel.Show(titleId);
        m_ClearBtn.SetActive(LocalDataCenter.IsMyRoleID(playerID));
    }

    public void OnClick() => MySpaceTitleInfo.Open(m_MySpaceTitleInfo, TitleId, m_PlayerID);

    /// <summary>
    /// Nothing is redrawn here; the page listens for changes of titles and fills its places again
    /// through SetData.
    /// </summary>
    public void OnClear()
    {
        if (m_Type == MySpaceTitleUseItemType.Player) Titles.TakeOff(TitleId);
        else Titles.Hide(TitleId);
    }
}
