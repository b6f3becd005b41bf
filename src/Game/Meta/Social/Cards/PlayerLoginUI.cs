/*
 * Draws the notice and lets it go after four seconds, or at once when the player is neither the
 * partner nor subscribed.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A short notice that the partner or a subscribed player has come online.</summary>
public class PlayerLoginUI : Component, IConfirmDialog, IExample
{
    const float c_Seconds = 4;

    public PlayerInfoUI m_PlayerInfo;
    public Text m_Text;

    public void ShowConfirmInfo(Confirmation info)
    {
        // Both values must have the expected types; anything else, null included, destroys the
        // notice.
        if (info is { Data: PlayerPublicInfo player, Data2: uint roleID }) SetInfo(player, roleID);
        else CloseNow();
    }

    public void SetInfo(PlayerPublicInfo playerInfo, uint roleID)
    {
        Show(playerInfo, roleID);
        if (IsCP(roleID) || IsInSubscribeList(roleID)) this.After(c_Seconds, CloseNow);
        else CloseNow();
    }

    public void CloseNow() => Owner.Destroy();

    void Show(PlayerPublicInfo playerInfo, uint roleID)
    {
        m_PlayerInfo.UseOtherPlayerInfo(playerInfo, roleID);
        m_Text.Value = IsCP(roleID) ? Localization.CPPlayerLoginStr : Localization.SubscribePlayerLoginStr;
    }

    /// <summary>
    /// Calls Show and not SetInfo, so the example is neither checked nor closed by the timer.
    /// </summary>
    void IExample.ShowExample() => ExampleFriend.Fetch(this.WhileShown(), partner => Show(partner.publicInfos, partner.roleID), FollowType.CP);
}
