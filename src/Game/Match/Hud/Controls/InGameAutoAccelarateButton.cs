namespace Game;

/// <summary>Chooses whether one tap on the boost button is enough, or it must be held.</summary>
public class InGameAutoAccelarateButton : Component
{
    /// <summary>The check mark.</summary>
    public SceneObject m_Gou;

    public void OnClicked()
    {
        bool taps = !m_Gou.ActiveSelf;
        m_Gou.SetActive(taps);
        GameSettings.Inst.AccelarateEnable = taps;
        GameSettings.Inst.SavePlayerSettings();
        UILobby.Current?.ShowTips(taps ? Localization.TipsAccelarateOn : Localization.TipsAccelarateOff);
    }

    protected override void OnCreated() => GameSettings.Inst.OnAccelarateChanged.Add(OnAccelarateChanged);

    protected override void OnStart()
    {
        OnAccelarateChanged();
        Owner.Get<Button>()?.Clicked.Add(OnClicked);
    }

    void OnAccelarateChanged() => m_Gou.SetActive(GameSettings.Inst.AccelarateEnable);
}
