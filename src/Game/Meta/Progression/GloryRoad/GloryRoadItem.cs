/*
 * Draws one grade's station and the player's head on it. SetInfo must come first, since the
 * effect, the jump and the claim read the grade stored there. GloryRoadUI then marks the player's
 * station with SetMyGrade, or climbs by calling ShowGradeUpper on the station being left and
 * SetMyGrade on the next. Each station keeps its own copy of the head.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A station of the glory road: a grade's badge, its reward, and the player's head if the grade is theirs.</summary>
public partial class GloryRoadItem : Component
{
    public enum ReceiveStatus { unableRecive, notYetReceive, alreadyReceive, nullReceive }

    public enum LayoutType { Left, Middle, Right }

    public SceneObject m_Root;

    /// <summary>Where the root stands, and the branch that carries it, for each <see cref="LayoutType"/>.</summary>
    public Vector3[] m_RootPos;
    public UIState<LayoutType> m_Branch;
    public GradeItem m_GradeItem;
    public GradeItemEffect m_CurrentEffect;
    public SceneObject m_HeadItemPos;
    public Animator m_HeadItemPrefab;
    public AudioItem m_AudioItem;

    GradeInfo m_GradeInfo = new();
    Animator? m_HeadAnimator;

    public LayoutType Layout { get; private set; }
    public bool ShowsPlayer => m_HeadAnimator?.Owner.ActiveSelf == true;

    public void SetInfo(GradeInfo gradeInfo, GloryRoadTableInfo? gloryRoadInfo)
    {
        (m_GradeInfo, m_GloryRoadInfo) = (gradeInfo, gloryRoadInfo);
        SetLayoutType(gradeInfo.Id);
        SetMyGrade(false);
        m_GradeItem.SetGrade(LocalResources.GetGradeMappingByGradeId(gradeInfo.Id)?.Id ?? 0, false);
    }

    public void SetLayoutType(int idx)
    {
        // Ids run from 1, so 1, 2, 3 give Left, Middle, Right, and 17 gives Middle. From the
        // summit on the shift drops out: 18 % 3 = 0 puts it at Left, where 17 % 3 = 2 would give
        // Right.
        Layout = (LayoutType)((idx < GloryRoadUI.SummitGradeID ? idx - 1 : idx) % 3);
        m_Root.AnchoredPosition = new(m_RootPos[(int)Layout].X, m_RootPos[(int)Layout].Y);
        m_Branch.State = Layout;
    }

    public void SetMyGrade(bool isMyGrade)
    {
        SetGradeEffect(isMyGrade);
        SetHeadItemShow(isMyGrade);
        if (isMyGrade) m_HeadAnimator!.Owner.GetBelow<HeadItem>(inactiveToo: true)?.SetInfo(LocalDataCenter.MyRoleID, PlayerInfo?.publicInfo);
    }

    public void SetGradeEffect(bool show)
    {
        m_CurrentEffect.Owner.SetActive(show);
        if (show) m_CurrentEffect.SetInfo(m_GradeInfo);
    }

    public void SetHeadItemShow(bool show)
    {
        // The head is copied at the first show and reused; hiding a station that never had one
        // creates nothing.
        if (show) m_HeadAnimator ??= m_HeadItemPrefab.Copy(m_HeadItemPos);
        m_HeadAnimator?.Owner.SetActive(show);
    }

    /// <summary>The head jumps to the next station.</summary>
    public void ShowGradeUpper(LayoutType targetLayoutType)
    {
        SetMyGrade(true);
        this.WhileShown().After(.32f, PlayAudio);
        m_HeadAnimator!.Play(JumpTo(targetLayoutType));
    }

    protected override void OnDisabled() => SetMyGrade(false);

    string JumpTo(LayoutType target)
    {
        bool overClouds = GloryRoadUI.OpensStretch(m_GradeInfo.Id + 1);
        if (target != LayoutType.Left) return overClouds ? "JumpToRightHight" : "JumpToRightNormal";
        // Middle to Left skips Right, which happens where the summit breaks the cycle: 17 is
        // Middle, 18 is Left.
        if (Layout == LayoutType.Middle) return "JumpToLeftHightSpecial";
        return overClouds ? "JumpToLeftHight" : "JumpToLeftNormal";
    }

    void PlayAudio() => SoundManager.PlayOnce(m_AudioItem);
}
