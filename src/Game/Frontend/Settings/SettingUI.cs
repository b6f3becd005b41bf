using GameMessages;

namespace Game;

/// <summary>The settings on a phone, with the way to steer.</summary>
public class SettingUI : SettingPage
{
    /// <summary>The phone's agreements are withdrawn by this document's number.</summary>
    const int c_Withdraw = -1;
    const string c_Personalize = "personalize";

    /// <summary>By tab.</summary>
    static readonly SwiperInputType[] s_Styles = [SwiperInputType.FixSwiper, SwiperInputType.Swiper, SwiperInputType.Arrow];

    public UIToggleButton m_HandleSwitch;
    public UITabPage m_SwiperTabPage;
    public SceneObject m_RealNameRegister;

    /// <summary>Pictures of stick and boost button; the hand decides which of them is on which side.</summary>
    public SceneObject m_SwipeContain, m_SwipeImage, m_AccelarateImage;
    public SceneObject m_CancelPersonalizeBtn, m_InitiatePersonalizeBtn;
    public SceneObject? m_EditorGuideBtn1, m_EditorGuideBtn2;
    public UIStateItem? m_PrivatePolicySt;

    // Before the tabs come alive, which select one by themselves.
    protected override void OnEnabled() => m_SwiperTabPage.m_DefaultTabIndex = Array.IndexOf(s_Styles, Settings.SwiperType);

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        m_RealNameRegister.SetActive(LocalPlayerDatabase.PlayerInfo is { isRealName: false }
            && LocalPlayerDatabase.Settings is { isShowNeedNameRegisterInSetingPane: true });
        m_PrivatePolicySt?.State = PrivatePolicyUI.PrivatePolicyPlatform;
        m_EditorGuideBtn1?.SetActive(false);
        m_EditorGuideBtn2?.SetActive(false);
        ShowPersonalize();
    }

    public override void UpdateSettings()
    {
        base.UpdateSettings();
        Show(m_HandleSwitch, Settings.HandStatus);
        m_SwiperTabPage.SetSelectedTabIndex(Array.IndexOf(s_Styles, Settings.SwiperType));
        MirrorHand();
    }

    public void OnHandSwitchChange()
    {
        Change(ref Settings.HandStatus, m_HandleSwitch, Localization.HandSwitchLeft, Localization.HandSwitchRight);
        MirrorHand();
    }

    void MirrorHand()
    {
        float side = m_SwipeImage.AnchoredPosition.X;
        if (Settings.HandStatus ? side >= 0 : side <= 0) return;
        foreach (SceneObject picture in new[] { m_SwipeImage, m_AccelarateImage })
            picture.AnchoredPosition = picture.AnchoredPosition with { X = -picture.AnchoredPosition.X };
    }

    public void OnSwiperChange() { }

    public void OnSwiperChange2()
    {
        int tab = m_SwiperTabPage.GetSelectedTabIndex();
        if (tab < 0 || tab >= s_Styles.Length || s_Styles[tab] == Settings.SwiperType) return;
        Settings.SwiperType = s_Styles[tab];
        Settings.SavePlayerSettings();
        UILobby.Current?.ShowTips(Settings.SwiperType switch
        {
            SwiperInputType.FixSwiper => Localization.TipsFixSwiperOn,
            SwiperInputType.Swiper => Localization.TipsSwiperOn,
            _ => Localization.TipsSwiperOff,
        });
    }

    /// <summary>Phones have no voice chat yet: the switch slides back.</summary>
    public void OnVoiceChatSwitchChange()
    {
        UILobby.Current?.ShowTips(Localization.TipsVoiceNotOpen);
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
        bool there = AndroidSDKAdapter.ChannelName == AndroidSDKAdapter.TmgpChannel, cancelled = Store.Get(c_Personalize, 0) < 0;
        m_CancelPersonalizeBtn.SetActive(there && !cancelled);
        m_InitiatePersonalizeBtn.SetActive(there && cancelled);
    }

    public void EditorGuideBtn1Click() { }
    public void EditorGuideBtn2Click() { }
}
