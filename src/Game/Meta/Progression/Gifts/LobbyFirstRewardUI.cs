/*
 * Offers a skin or a pendant in a lobby popup and claims it. ShowUI sets type, whose setter
 * redraws through Refresh. A click closes the popup and sends the claim; its answer presents the
 * gift, and the callback handed to that presentation sets the matching flag.
 */
using GameMessages;

namespace Game;

/// <summary>The gifts of the first grades.</summary>
[PerLogin]
public class LobbyFirstRewardUI : FirstGiftUI
{
    /// <summary>
    /// The reward popup takes this drop item id, while the preview and the name look the pendant up
    /// by HangWidgetID.
    /// </summary>
    public const int HangWidgetItemID = 300015;

    /// <summary>The gift was just received.</summary>
    public static bool HasGetSkin, HasGetHangWidget;

    public PlayerInfoUI m_PlayerInfoUI;
    public CommonRewardPopupUI m_CommonRewardPopupUI;

    public static void ShowUI(LobbyFirstRewardUI template, int type) => UILobby.Show<LobbyFirstRewardUI>(template.Owner)?.type = type;

    public void OnClick()
    {
        // A second click may come while it fades.
        if (UILobby.Current?.CurrentPopup()?.Owner != Owner) return;
        UILobby.Current.GoBack();
        HttpRequestReceiveNewPlayerReward claim = new() { rewardTypeId = type };
        if (type == Skin) GameHttpManager.Inst?.Send(claim, _ => Presentation.AfterRefresh(PresentSkin));
        if (type == Pendant) GameHttpManager.Inst?.Send(claim, _ => PresentPendant());
    }

    protected override void Refresh()
    {
        if (LocalPlayerDatabase.PlayerInfo?.publicInfo is { } mine) m_PlayerInfoUI.UseOtherPlayerInfo(mine, LocalDataCenter.MyRoleID);
        base.Refresh();
    }

    void PresentSkin() => GainNewRoleUI.ShowGainNewRole(m_GainNewRoleUI, SkinID, static () => HasGetSkin = true, 0, 0);
    void PresentPendant() => CommonRewardPopupUI.Show(m_CommonRewardPopupUI, static () => HasGetHangWidget = true)?.AddDropItem(HangWidgetItemID, 1);
}
