using GameMessages;

namespace Game;

/// <summary>A member of a battle royale's team: alive, a ghost whose time runs out, or out.</summary>
public class InGameTeamStatusSlot : Component
{
    const float c_Dimmed = .36f, c_LivingGround = .7f;

    public HeadItem m_Head;
    public Text m_Name, m_KillCount;

    /// <summary>The lives. The parent shows only where there are several.</summary>
    public Text LiveCount;

    /// <summary>Both have a state for alive, ghost and out; the third one has one for before anything is known, and one for after.</summary>
    public UIStateItem m_StateImage, m_ProgressImage, m_ConnectItem;
    public Image m_GhostImage, m_Bg;
    public UIProgressBar m_Progress;

    /// <summary>What is dimmed while the member doesn't play.</summary>
    public CanvasGroup m_AlphaControl;

    /// <summary>The server's time at which the ghost is out, and the seconds that its bar stands for.</summary>
    int cdEnd, m_Duration;
    int m_WholeSeconds;
    float m_Left;

    public void SetStatusInfo(NameInfo name)
    {
        m_Head.SetInfo(name.id, name.publicInfo);
        LiveCount.Value = NumberText.Of(name.GetReservedValue((int)ParamKey.LifeCount, 0));
        int state = Survival.Of(name), end = state == Survival.Ghost ? name.GetReservedValue((int)ParamKey.GhostEndTimeStamp, 0) : 0;
        bool isNew = m_ConnectItem.State == 0 || state != m_StateImage.State;
        if (!isNew && end == cdEnd) return;
        SetState(state, name.GetReservedValue((int)ParamKey.GhostDuration, 0), end);
        if (!isNew || state != Survival.Ghost) return;
        if (LocalResources.GhostSkinTable.Find(name.GetReservedValue((int)ParamKey.GhostSkinID, 0)) is { } ghost)
            m_GhostImage.Sprite = SpriteSource.Inst.FindSprite(ghost.Icon);
        if (GameRuntimeMP.TeamBattleRoyaleMode && !GameRuntimeMP.WitnessMode && name.id != LocalDataCenter.MyRoleID)
            NewPlayerGuideManager.InvokeShow(GuideType.BattleRoyale_Team_TeammateDie);
    }

    public void SetState(int state, int ghostDuration, int ghostEnd)
    {
        (m_ConnectItem.State, m_StateImage.State) = (1, state);
        m_ProgressImage.State = state == Survival.Out ? Survival.Out : Survival.Alive;
        LiveCount.Owner.Parent!.SetActive(GameRuntimeMP.Has(Trait.Lives) && state != Survival.Out);
        (cdEnd, m_Duration, m_WholeSeconds) = (state == Survival.Ghost ? ghostEnd : 0, ghostDuration, -1);
        Dim(state == Survival.Out);
    }

    protected override void OnCreated()
    {
        m_ConnectItem.State = m_StateImage.State = m_ProgressImage.State = 0;
        LiveCount.Owner.Parent!.SetActive(false);
        Dim(true);
    }

    /// <summary>The server's clock has whole seconds only, so the frames fill in between them.</summary>
    protected override void OnFrame()
    {
        int left = cdEnd - UtcTimeStamp.Now;
        if (left < 0 || left > m_Duration) return;
        m_ProgressImage.State = Survival.Ghost;
        m_Left = left == m_WholeSeconds ? Math.Max(m_Left - Clock.Delta, 0) : left;
        m_WholeSeconds = left;
        m_Progress.Ratio = UIProgressBar.Share(m_Left, m_Duration);
    }

    void Dim(bool dimmed) => (m_AlphaControl.Alpha, m_Bg.Color) = (dimmed ? c_Dimmed : 1, m_Bg.Color with { a = dimmed ? c_Dimmed : c_LivingGround });
}
