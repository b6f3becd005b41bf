using GameMessages;

namespace Game;

/// <summary>Tells that multipliers have appeared, and what one has brought the own snake.</summary>
public class InGameJackpotMultiplierHintUI : GameNetBehaviour, IHudExample
{
    const int c_WorthTelling = 2;

    public SceneObject m_HintDisplay;
    public Text m_HintLabel;

    /// <summary>Seconds that a hint stays, and at least between two about new multipliers.</summary>
    public float m_DisplayTime = 2.5f, m_RefreshMultiplierInterval = 10;
    public AudioItem m_Audio;

    double m_NextRefreshMultiplierTime;

    string IHudExample.Match => "jackpot";

    public override void OnFlyBeanDevoured(RpcFlyBeanDevoured msg)
    {
        if (msg.slitherID == InGameScene.Inst?.PlayerID
            && LocalResources.FlyBeanTypeConfigTable.Find(msg.flyBeanType) is { IsMultiplier: true, MultiplierHint: not "" } row)
            ShowHint(row.MultiplierHint);
    }

    public override void OnRpcKiller(RpcKiller msg) => HideHint();

    public void OnFreshMultiplierEmerged(int count)
    {
        if (count < c_WorthTelling || Clock.RealTime < m_NextRefreshMultiplierTime) return;
        m_NextRefreshMultiplierTime = Clock.RealTime + m_RefreshMultiplierInterval;
        ShowHint(Localization.JackpotMultiplierRefresh);
        SoundManager.PlayOnce(m_Audio);
    }

    /// <summary>Not while the own death is told in the same place.</summary>
    public void ShowHint(string text)
    {
        HideHint();
        if (PlayerController.Inst is { SlitherBody.Dead: true }) return;
        m_HintLabel.Value = text;
        m_HintDisplay.SetActive(true);
        this.After(m_DisplayTime, HideHint);
    }

    public void HideHint()
    {
        this.Cancel(HideHint);
        m_HintDisplay.SetActive(false);
    }

    /// <summary>The beans go along with the camera.</summary>
    void IExample.ShowExample()
    {
        OnFreshMultiplierEmerged(c_WorthTelling);
        foreach ((int i, FlyBeanConfigInfo row) in LocalResources.FlyBeanTypeConfigTable.Where(static row => row.IsMultiplier).Index())
            Templates.Find(row.PrefabName)!.Copy(InGameScene.Inst!.m_Camera.Owner).LocalPosition = new Vector3(3 * i - 3, -1.6f, 0);
    }
}
