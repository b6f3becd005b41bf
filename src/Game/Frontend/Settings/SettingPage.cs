namespace Game;

/// <summary>What the settings pages of phone and desktop share: switches for the preferences, which <see cref="GameSettings"/> keeps.</summary>
public abstract partial class SettingPage : UIEventListener
{
    public UIToggleButton m_MusicToggle, m_SoundToggle, m_AccelarateToggleButton, m_BulletScreenToggleButton, m_VoiceChatToggleButton;
    public Text m_Version;

    protected static GameSettings Settings => GameSettings.Inst;

    public override void OnEnterUI(int param)
    {
        m_Version.Value = ClientIdentity.Version;
        UpdateSettings();
    }

    /// <summary>Shows every preference as it is stored.</summary>
    public virtual void UpdateSettings()
    {
        Show(m_MusicToggle, Settings.MusicEnable);
        Show(m_SoundToggle, Settings.SoundEnable);
        Show(m_AccelarateToggleButton, Settings.AccelarateEnable);
        Show(m_BulletScreenToggleButton, Settings.BulletScreenStatus);
        Show(m_VoiceChatToggleButton, Settings.VoiceChatStatus);
        ShowSteering();
    }

    protected static void Show(UIToggleButton toggle, bool on) => toggle.Toggle(on, complete: true, force: false);

    /// <summary>Takes over what the player switched, and says what it means.</summary>
    protected static void Change(ref bool preference, UIToggleButton toggle, string on, string off)
    {
        preference = toggle.On;
        Settings.SavePlayerSettings();
        UILobby.Current?.ShowTips(toggle.On ? on : off);
    }

    public void OnMusicToggleChange() => Change(ref Settings.MusicEnable, m_MusicToggle, Localization.TipsMusicOn, Localization.TipsMusicOff);

    public void OnSoundToggleChange()
    {
        Change(ref Settings.SoundEnable, m_SoundToggle, Localization.TipsSoundOn, Localization.TipsSoundOff);
        // The press that brought the sounds back was still silent.
        SoundManager.PlayOnce(m_SoundToggle.m_SoundClicked);
    }

    public void OnAccelarateChange() =>
        Change(ref Settings.AccelarateEnable, m_AccelarateToggleButton, Localization.TipsAccelarateOn, Localization.TipsAccelarateOff);

    public void OnBulletScreenSwitchChange() =>
        Change(ref Settings.BulletScreenStatus, m_BulletScreenToggleButton, Localization.BulletScreenOn, Localization.BulletScreenOff);

    public virtual void PrivacyOnClick(int type) => PrivatePolicyUI.OpenPrivacy(type);
}
