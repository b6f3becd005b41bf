/*
 * Adds to the shared settings page what belongs to phones: the way to the registration, the
 * agreements, personalised pushes and a voice switch that doesn't stay on. OnEnterUI lets the base
 * fill the switches, then decides which buttons are there. The choice about pushes goes straight
 * to Store and not through GameSettings, and ShowPersonalize follows each change to swap its two
 * buttons.
 */
using GameMessages;

namespace Game;

/// <summary>The settings on a phone.</summary>
public class SettingUI : SettingPage
{
    /// <summary>The phone's agreements are withdrawn by this document's number.</summary>
    const int c_Withdraw = -1;
    const string c_Personalize = "personalize";

    public SceneObject m_RealNameRegister;

    public SceneObject m_CancelPersonalizeBtn, m_InitiatePersonalizeBtn;
    public SceneObject? m_EditorGuideBtn1, m_EditorGuideBtn2;
    public UIState<PrivatePolicyUI.Documents>? m_PrivatePolicySt;

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        // Missing player data or settings hide the button as well, since neither pattern matches
        // null.
        m_RealNameRegister.SetActive(LocalPlayerDatabase.PlayerInfo is { isRealName: false }
            && LocalPlayerDatabase.Settings is { isShowNeedNameRegisterInSetingPane: true });
        m_PrivatePolicySt?.State = PrivatePolicyUI.PrivatePolicyPlatform;
        m_EditorGuideBtn1?.SetActive(false);
        m_EditorGuideBtn2?.SetActive(false);
        ShowPersonalize();
    }

    /// <summary>Phones have no voice chat yet: the switch slides back.</summary>
    public void OnVoiceChatSwitchChange()
    {
        UILobby.Current?.ShowTips(Localization.TipsVoiceNotOpen);
        // Only the switch moves back; Settings.VoiceChatStatus isn't written.
        this.After(.2f, ForceVoiceOff);
    }

    public void ForceVoiceOff() => m_VoiceChatToggleButton.Toggle(false, complete: false, force: true);

    public void OnClickRealNameRegister()
    {
        UILobby.Current?.GoBack();
        ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.RealNameGuideUI, null, null, null);
    }

    public override void PrivacyOnClick(int type)
    {
        if (type == c_Withdraw) CancelPrivacyClick();
        else base.PrivacyOnClick(type);
    }

    /// <summary>
    /// The text warns that withdrawing ends the game. Only a yes withdraws the agreement, and it
    /// does so before Quit.
    /// </summary>
    public void CancelPrivacyClick() => UILobby.Current?.ShowMessageBoxYesNo("撤回隐私许可将会退出游戏，是否继续？", Localization.MsgBoxOK, Localization.MsgBoxCancel, "撤回隐私许可",
        static () =>
        {
            AndroidSDKAdapter.Adapter.CancelPrivacyAgreement();
            Application.Quit();
        }, null, true);

    public void ChangePrivacyAuthorization() => PlatformUtility.GotoSystemPrivacySetting();

    public void CancelPersonalizeClick()
    {
        Store.Set(c_Personalize, -1);
        UILobby.Current?.ShowTips("个性化推送已取消");
        ShowPersonalize();
    }

    public void InitiatePersonalizeClick()
    {
        Store.Delete(c_Personalize);
        UILobby.Current?.ShowTips("个性化推送已开启");
        ShowPersonalize();
    }

    /// <summary>Only one shop's push service chooses by person.</summary>
    void ShowPersonalize()
    {
        // A missing entry reads as 0 and counts as on, so pushes are on until the player cancels
        // them; CancelPersonalizeClick stores -1, and InitiatePersonalizeClick deletes the entry
        // again.
        bool there = AndroidSDKAdapter.ChannelName == AndroidSDKAdapter.TmgpChannel, cancelled = Store.Get(c_Personalize, 0) < 0;
        m_CancelPersonalizeBtn.SetActive(there && !cancelled);
        m_InitiatePersonalizeBtn.SetActive(there && cancelled);
    }

    public void EditorGuideBtn1Click() { }
    public void EditorGuideBtn2Click() { }
}
