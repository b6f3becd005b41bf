using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Opens a player's card, or without a card the player's space. It stands on a button, mostly a head.</summary>
public class PlayerSpaceButton : Component
{
    public UIPopup? m_PlayerDetailUI;
    public OpenPlayerPublicType m_PlayerPublicType;
    public int m_OpenMySpaceTabIndex;

    /// <summary>Called just before the card or the space opens.</summary>
    [NonSerialized] public VoidCallback? OnClickedSpace;
    [NonSerialized] public uint m_PlayerID;

    /// <summary>The place in the list of fans; -1 anywhere else.</summary>
    [NonSerialized] public int m_IdxInPage = -1;

    /// <summary>Kept for the next press, as long as it is about the same player.</summary>
    HttpResponsePlayerInfo? m_PlayerInfo;

    public void SetPlayerID(uint id, int idxInPage, PlayerPublicInfo? publicInfo) => (m_PlayerID, m_IdxInPage, m_PlayerInfo) = (id, idxInPage, null);

    public void OnButtonClicked()
    {
        uint id = m_PlayerID;
        if (!Owner.Active) return;
        if (id == 0 || LocalDataCenter.IsMyRoleID(id)) GotoUI(0, null);
        else if (IsNpc(id)) return;
        else if (m_PlayerDetailUI != null && m_PlayerInfo != null) GotoUI(id, m_PlayerInfo);
        else this.RenewScope().Send(new HttpRequestPlayerInfo { requestRoleID = id }, answer =>
        {
            if (m_PlayerID == id) m_PlayerInfo = answer;
            // A page that was closed meanwhile is still there while it fades out.
            if (Owner.GetAbove<UILobbyElement>() is not { Opening.Ended: true }) GotoUI(id, answer);
        });
    }

    protected override void OnCreated() => Owner.Get<Button>()?.Clicked.Add(OnButtonClicked, this);

    /// <summary>Without a record it is about the own player, who has no card.</summary>
    void GotoUI(uint id, HttpResponsePlayerInfo? other)
    {
        OnClickedSpace.Raise();
        if (GameRuntimeMP.NewFansNotificationState is { } newFans && m_IdxInPage >= 0 && m_IdxInPage < newFans.Length) newFans[m_IdxInPage] = false;
        if (m_PlayerDetailUI != null && other != null)
            UILobby.Show<PlayerDetailUI>(m_PlayerDetailUI.Owner)
                ?.SetInfo(other.publicInfo ?? new(), id, false, m_PlayerPublicType, other.curUnionID, other.curUnionIcon, other.curUnionName, other.bestGrade);
        else JumpModuleManager.GoFromLobby(() => OpenSpace(id, other));
    }

    void OpenSpace(uint id, HttpResponsePlayerInfo? other)
    {
        StatisticsReport.RecordTime = Clock.RealTime;
        if (m_PlayerPublicType == OpenPlayerPublicType.VisitorsTip && other == null) MySpaceHome.JumpToVisitorPage = true;
        MySpaceUI? space = MySpaceUI.Open(id, other, m_OpenMySpaceTabIndex);
        if (m_PlayerPublicType == OpenPlayerPublicType.FlowerStatusTip) space?.Owner.GetBelow<MySpaceFlower>(inactiveToo: true)?.TogglePanel();
    }
}
