/*
 * Sends an invited friend's name and phone to the server to claim a reward. ReGetShareReward
 * checks both fields before sending; the answer handler then refreshes the share info and closes
 * the popup.
 */
using GameMessages;

namespace Game;

/// <summary>Claims the reward for an invited friend, by that friend's name and phone.</summary>
public class ReGetShareRewardUI : UIEventListener
{
    public InputField m_OtherAccountName, m_OtherPhone;

    public override void OnExitUI() => m_OtherAccountName.Value = m_OtherPhone.Value = "";

    public void ReGetShareReward()
    {
        if (!GameSettings.ValidateName(m_OtherAccountName.Value.Trim())) return;
        // Only the length is checked here, against the configured digit count.
        if (m_OtherPhone.Value.Trim().Length != GameSettings.Inst.m_PhoneDigit) UILobby.Current?.ShowTips(Localization.TipsInvalidPhone);
        else Opening.OnceForPlayer(new HttpRequestReGetShareReward { otherAccount = m_OtherAccountName.Value, otherPhone = m_OtherPhone.Value },
            OnHttpReGetShareReward);
    }

    void OnHttpReGetShareReward(HttpResponseReGetShareReward answer)
    {
        UILobby.Current?.ShowTips(Localization.TipsReGetRewardSuccess);
        // OnPlayerInfoChanged is raised from the refresh's callback, so its listeners run after
        // the refresh and not before.
        LocalPlayerDatabase.RefreshShareInfo(static () => LocalPlayerDatabase.OnPlayerInfoChanged.Raise());
        Owner.Get<UIPopup>()?.GoBack();
        Debugger.Log("OnHttpReGetShareReward");
    }
}
