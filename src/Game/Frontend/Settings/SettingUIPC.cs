using GameMessages;

namespace Game;

/// <summary>The settings on a desktop. They follow what is changed elsewhere, as by the keys for the full screen.</summary>
public class SettingUIPC : SettingPage
{
    public UIToggleButton m_FullScreenToggleButton;

    /// <summary>Only in the game hall whose shop it switches.</summary>
    public UIToggleButton? m_QQInnerPayToggleButton;

    protected override void OnStart()
    {
        foreach (Signal changed in new[] { Settings.OnFullScreenChanged, Settings.OnMusicChanged, Settings.OnBulletScreenChanged, Settings.OnVoiceChatChanged })
            changed.Add(UpdateSettings);
    }

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        m_QQInnerPayToggleButton?.Owner.SetActive(VArizaToDll.m_Pid == "13");
    }

    public override void UpdateSettings()
    {
        base.UpdateSettings();
        Show(m_FullScreenToggleButton, Settings.FullScreen);
        if (m_QQInnerPayToggleButton != null) Show(m_QQInnerPayToggleButton, Settings.QQPayInnerEnable);
    }

    public void OnFullScreenSwitchChange() => Change(ref Settings.FullScreen, m_FullScreenToggleButton, Localization.FullScreenOn, Localization.FullScreenOff);

    public void OnQQPayTypeChanged()
    {
        if (m_QQInnerPayToggleButton != null) Change(ref Settings.QQPayInnerEnable, m_QQInnerPayToggleButton, Localization.QQPayOn, Localization.QQPayOff);
    }

    /// <summary>A match that is running hears of it too.</summary>
    public void OnVoiceChatSwitchChange()
    {
        Change(ref Settings.VoiceChatStatus, m_VoiceChatToggleButton, Localization.VoiceChatOn, Localization.VoiceChatOff);
        if (InGameSceneMP.Inst != null) GameNetManager.Inst?.Send(new CmdUseVoiceChat { use = m_VoiceChatToggleButton.On });
    }
}
