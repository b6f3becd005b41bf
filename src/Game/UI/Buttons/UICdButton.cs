namespace Game;

/// <summary>A button with a cooldown: it is switched off while a mask drains over it, and flashes when it is ready.</summary>
public class UICdButton : Component
{
    public Image m_Mask;
    public Text? m_ShortCutKeyText;
    public Text? m_ShortCutTipsText;

    /// <summary>Copied onto the button when it is ready again; it removes itself.</summary>
    public SceneObject? m_EffectPrefab;
    public UIStateItem? m_ButtonSt;

    float m_TotalCd;
    float m_CdSecsCount;

    public bool Counting => m_CdSecsCount < m_TotalCd;

    /// <summary>Cools down until a time of the servers.</summary>
    public void StartCd(int cdTimeStamp)
    {
        if (UtcTimeStamp.Now < cdTimeStamp) StartCdTotal(cdTimeStamp - UtcTimeStamp.Now);
    }

    public void StartCdTotal(float cdTotal)
    {
        m_TotalCd = cdTotal;
        m_CdSecsCount = 0;
        m_Mask.FillAmount = 1;
        ShowCooling(true);
    }

    public void SetShortCutKeyText(string shortCutKey) => m_ShortCutKeyText?.Value = shortCutKey;
    public void SetShortCutTips(string tips) => m_ShortCutTipsText?.Value = tips;

    protected override void OnCreated()
    {
        ShowCooling(Counting);
        m_ButtonSt?.State = 1;
    }

    protected override void OnFrame()
    {
        if (Counting)
        {
            m_CdSecsCount += Clock.Delta;
            m_Mask.FillAmount = 1 - m_CdSecsCount / m_TotalCd;
        }
        else if (m_Mask.Owner.ActiveSelf)
        {
            ShowCooling(false);
            m_EffectPrefab?.Copy(Owner).LocalPosition = Vector3.Zero;
        }
    }

    void ShowCooling(bool cooling)
    {
        m_Mask.Owner.SetActive(cooling);
        Owner.Get<Button>()?.Enabled = !cooling;
    }
}
