namespace Game;

/// <summary>In team play it moves a skill's panel to the side of the boost button.</summary>
public class InGameSKillPanelHandAdapter : Component
{
    const float c_Delay = .3f;

    /// <summary>Where the panel stands: the first as a rule, the second for left-handed players.</summary>
    public float m_LeftXOffset, m_RightXOffset;

    protected override void OnStart()
    {
        if (!GameRuntimeMP.TeamMode) return;
        GameSettings.Inst.OnHandStatusChanged.Add(UpdateSetting);
        UpdateSetting();
    }

    void UpdateSetting() => this.After(c_Delay, UpSetting);
    void UpSetting() => Owner.AnchoredPosition = Owner.AnchoredPosition with { X = GameSettings.Inst.HandStatus ? m_RightXOffset : m_LeftXOffset };
}
