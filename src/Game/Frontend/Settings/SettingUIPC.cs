using GameMessages;

namespace Game;

/// <summary>The settings on a desktop. They follow what is changed elsewhere, as by the keys for the full screen.</summary>
public class SettingUIPC : SettingPage
{
    public UIToggleButton m_FullScreenToggleButton;

    /// <summary>Whether the game hall's own payment dialog takes the place of the payment page.</summary>
    public UIToggleButton m_QQInnerPayToggleButton;

    /// <summary>Only in a hall that has a payment dialog.</summary>
    public SceneObject m_QQInnerPay;

    protected override void OnStart()
    {
        foreach (Signal changed in new[] { Settings.OnFullScreenChanged, Settings.OnMusicChanged, Settings.OnBulletScreenChanged, Settings.OnVoiceChatChanged })
            changed.Add(UpdateSettings);
    }

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        m_QQInnerPay.SetActive(VArizaToDll.HasPaymentDialog);
    }

    public override void UpdateSettings()
    {
        base.UpdateSettings();
        Show(m_FullScreenToggleButton, Settings.FullScreen);
        Show(m_QQInnerPayToggleButton, Settings.QQPayInnerEnable);
    }

    public void OnFullScreenSwitchChange() => Change(ref Settings.FullScreen, m_FullScreenToggleButton, Localization.FullScreenOn, Localization.FullScreenOff);

    public void OnQQPayTypeChanged() => Change(ref Settings.QQPayInnerEnable, m_QQInnerPayToggleButton, Localization.QQPayOn, Localization.QQPayOff);

    /// <summary>A match that is running hears of it too.</summary>
    public void OnVoiceChatSwitchChange()
    {
        Change(ref Settings.VoiceChatStatus, m_VoiceChatToggleButton, Localization.VoiceChatOn, Localization.VoiceChatOff);
        if (InGameSceneMP.Inst != null) GameNetManager.Inst?.Send(new CmdUseVoiceChat { use = m_VoiceChatToggleButton.On });
    }
}
