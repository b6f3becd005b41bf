namespace Game;

/// <summary>The moments in the life of a guide's presenter.</summary>
public enum GuideTrigger { None, OnEnable, OnDisable, Start, Awake, OnClick, Update, OnDestroy }

/// <summary>
/// Presents one guide where it stands. Its template says at which moments it tries to show, hides and counts as done; a guide that is no
/// longer due, or whose button is not on the screen, hides at any of them.
/// </summary>
public partial class NewPlayerGuideCtrl : Component
{
    public GuideTrigger m_ShowGuideTime, m_SetGuideValueTime, m_HideGuideTime, m_SetTempValueTime;
    public GuideType m_GuideType;

    /// <summary>Count as done together with it.</summary>
    public GuideType[] m_OthersSetGuideValue = [];

    /// <summary>What it points at.</summary>
    public Button? m_CallBackButton;

    /// <summary>The guide waits for its turn in the queue, and then may drop the others that wait.</summary>
    public bool m_IsQueueCtrl, m_ClearOtherGuideInQueue;

    /// <summary>Seconds until it hides by itself, if above 0, and until it gives way to a more urgent guide.</summary>
    public float m_AutoHideTime, m_ForceHideTime;

    /// <summary>How often a guide that is counted may be shown.</summary>
    public int m_ShowTimes = 1;

    /// <summary>The guide shows, and hides, when its type is called.</summary>
    public bool m_IsTriggerByEvent, m_IsTriggerByEvent_Hide;

    [NonSerialized] public bool m_Showing, m_IsInQueue;

    /// <summary>What a bridge follows, for as long as that has no button.</summary>
    [NonSerialized] public SceneObject? m_Target;

    AdornmentTemplate? adornmentTemplate;
    bool m_GivingWay;

    bool TargetIsMissing => (m_CallBackButton?.Owner ?? m_Target) is { } target && !(target.Alive() && target.Active);

    public bool NeedShow() => m_GuideType is GuideType.LuckyToyPendant_GarderobeUI_UsePendant or GuideType.GloryRoad_GarderobeUI_UseOrnament
        ? NewPlayerGuideManager.NeedShow(m_GuideType, adornmentTemplate, 1)
        : NewPlayerGuideManager.NeedShow(m_GuideType, Owner, m_ShowTimes);

    public void TryShow(GuideType type)
    {
        if (!this.Alive()) return;
        if (!NeedShow() || TargetIsMissing) Hide(type);
        else if (!m_IsQueueCtrl) DoShow();
        else if (!m_IsInQueue) m_IsInQueue = NewPlayerGuideManager.TryShowQueueGuide(m_GuideType, DoShow, GiveWay, m_ClearOtherGuideInQueue);
    }

    public void DoShow()
    {
        if (!this.Alive()) return;
        if (m_ShowHoleMaskUI) ShowHoleMaskUI();
        if (m_ShowTip) ShowTip();
        if (m_ShowFinger) ShowFinger();
        m_Showing = true;
        if (m_AutoHideTime <= 0) return;
        this.Cancel(DelayHide);
        this.After(m_AutoHideTime, DelayHide);
    }

    public void Hide(GuideType type)
    {
        if (m_Showing) HidePieces();
        m_Showing = false;
        if (!m_IsInQueue) return;
        m_IsInQueue = false;
        NewPlayerGuideManager.Leave(m_GuideType);
    }

    public void SetGuideMark()
    {
        if (m_ShowTimes > 1 && NewPlayerGuideManager.GetMarkTimes(m_GuideType) < m_ShowTimes)
        {
            NewPlayerGuideManager.AddMark(m_GuideType, 1);
            return;
        }
        NewPlayerGuideManager.SetMark(m_GuideType);
        foreach (GuideType other in m_OthersSetGuideValue) NewPlayerGuideManager.SetMark(other);
    }

    public void SetTempMark() => NewPlayerGuideManager.m_TempMarks.Add(m_GuideType);
    public void OnClicked() => Reach(GuideTrigger.OnClick);

    public void DelayHide()
    {
        Hide(m_GuideType);
        Enabled = false;
    }

    public void DelayForceHide()
    {
        m_GivingWay = false;
        DelayHide();
    }

    protected override void OnCreated()
    {
        adornmentTemplate = Owner.GetAbove<AdornmentTemplate>();
        m_CallBackButton?.Clicked.Add(OnClicked);
        Reach(GuideTrigger.Awake);
    }

    protected override void OnEnabled()
    {
        this.Cancel(DelayHide);
        Reach(GuideTrigger.OnEnable);
        if (m_IsTriggerByEvent) NewPlayerGuideManager.AddShowListener(m_GuideType, TryShow);
        if (m_IsTriggerByEvent_Hide) NewPlayerGuideManager.AddHideListener(m_GuideType, Hide);
    }

    protected override void OnDisabled()
    {
        this.Cancel(DelayHide);
        Reach(GuideTrigger.OnDisable);
        if (m_IsTriggerByEvent) NewPlayerGuideManager.RemoveShowListener(m_GuideType, TryShow);
        if (m_IsTriggerByEvent_Hide) NewPlayerGuideManager.RemoveHideListener(m_GuideType, Hide);
    }

    protected override void OnStart() => Reach(GuideTrigger.Start);
    protected override void OnFrame() => Reach(GuideTrigger.Update);

    protected override void OnDestroyed()
    {
        Reach(GuideTrigger.OnDestroy);
        Hide(m_GuideType);
    }

    void Reach(GuideTrigger moment)
    {
        // At the first moments the screen around it is not filled yet.
        if (m_ShowGuideTime == moment && moment is GuideTrigger.Awake or GuideTrigger.Start or GuideTrigger.OnEnable) this.After(0, Show);
        else if (m_ShowGuideTime == moment) TryShow(m_GuideType);

        bool due = NeedShow();
        if (!due || m_HideGuideTime == moment || TargetIsMissing) Hide(m_GuideType);
        if (due && m_SetGuideValueTime == moment) SetGuideMark();
        if (m_SetTempValueTime == moment && NeedShow()) SetTempMark();
    }

    void Show() => TryShow(m_GuideType);

    void GiveWay()
    {
        if (!this.Alive() || m_GivingWay) return;
        m_GivingWay = true;
        this.After(m_ForceHideTime, DelayForceHide);
    }
}
