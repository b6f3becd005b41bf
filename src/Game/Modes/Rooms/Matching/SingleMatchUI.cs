using GameMessages;

namespace Game;

/// <summary>Waits for the players of a free play, whose heads roll in beside the own one: people before computers. No door leads here:
/// <see cref="GameMatchUI"/> gathers free play.</summary>
public class SingleMatchUI : BattleRoyaleMatchUI
{
    const int MaxHeadCount = 3, c_MostDots = 3;
    const float c_DotInterval = .5f;

    /// <summary>How long the server expects it to take, and how long it has.</summary>
    public Text m_Preview, m_Time;

    /// <summary>Three that are shown, and one that rolls in. The clips are "Roll1" to "Roll3", and "Rolling".</summary>
    public HeadItem[] m_Heads = [];
    public Animator m_Anim;
    public HeadItem m_MyHead;

    /// <summary>Seconds from head to head, the distance between two, and how much paler each is than the one before.</summary>
    public float m_AnimInterval = .5f, m_HeadsInterval, m_GradualAlpha;

    readonly List<uint> m_List = [];
    readonly List<HeadInfo> m_ShowedList = [];
    readonly Queue<HeadInfo> m_Waiting = [], m_WaitingNPC = [];
    int m_Count;
    bool m_HasRolled;

    protected override GamePlayMode Mode => GamePlayMode.SINGLE;

    public override void OnEnterUI(int param)
    {
        FriendInvitePanel.Inst?.ClearAll();
        m_List.Clear();
        m_ShowedList.Clear();
        m_Waiting.Clear();
        m_WaitingNPC.Clear();
        m_Anim.Stop();
        foreach (HeadItem head in m_Heads) head.Owner.GetOrAdd<CanvasGroup>().Alpha = 0;
        m_MyHead.SetInfo(LocalDataCenter.MyHeadInfo);
        (m_Count, m_HasRolled) = (0, false);
        base.OnEnterUI(param);
        Opening.Every(0, c_DotInterval, RefreshStateLine);
        Opening.Every(m_AnimInterval, m_AnimInterval, PlayHeadAnimation);
    }

    public override void OnClose()
    {
        if (m_MatchSuccess)
        {
            GoBack();
            return;
        }
        EnableClose(false);
        RequestCancelMatch(manual: true);
    }

    protected override void RequestCancelMatch(bool manual) =>
        Cancel(new HttpRequestSingleMatchCancel { areaID = m_BestAreaID }, answer => OnCancelAnswered(answer.isSucc, 0, manual));

    protected override void Withdraw() => GameHttpManager.Inst?.SendNoWait(new HttpRequestSingleMatchCancel { areaID = m_BestAreaID });

    protected override void RequestMatchStatus() => Ask(new HttpRequestSingleMatchStatus { roleIDs = [.. m_List], areaID = m_BestAreaID }, OnStatus);

    protected override void OnStartFailed(int roomID) => GoBack();

    void OnStatus(HttpResponseSingleMatchStatus status)
    {
        m_Preview.Value = $"{Localization.MatchPreviewTime} {UITimeText.MinutesAndSeconds(status.time)}";
        ShowCount(status.matched, status.total);
        foreach (GameMatchInfo found in status.heads ?? [])
        {
            if (m_List.Contains(found.roleID)) continue;
            m_List.Add(found.roleID);
            if (found.roleID != LocalDataCenter.MyRoleID)
                (found.isNPC ? m_WaitingNPC : m_Waiting).Enqueue(new HeadInfo { icon = found.icon, curHeadBox = found.headBox, roleID = found.roleID });
        }
        foreach (uint gone in status.cancelRoleIDs ?? []) m_List.Remove(gone);
        if (status.matched != status.total || status.total == 0)
        {
            GoOn(status.interval);
            return;
        }
        m_PlayerNumber.SetNumberPure(status.matched);
        Opening.Cancel(RefreshStateLine);
        m_StateTips.Alignment = Alignment.MiddleCenter;
        Succeed(0);
    }

    void RefreshStateLine()
    {
        m_Count = m_Count % c_MostDots + 1;
        (m_StateTips.Alignment, m_StateTips.Value) = (Alignment.MiddleLeft, Localization.LookingForEnemy + new string('.', m_Count));
        m_Time.Value = UITimeText.MinutesAndSeconds(UtcTimeStamp.Now - m_MatchStartTime);
    }

    void PlayHeadAnimation()
    {
        if (!m_Waiting.TryDequeue(out HeadInfo? next) && !m_WaitingNPC.TryDequeue(out next)) return;
        m_ShowedList.Add(next);
        m_Anim.Finish();
        for (int i = 0; i < m_ShowedList.Count; i++) m_Heads[i].SetInfo(m_ShowedList[i]);
        if (m_ShowedList.Count <= MaxHeadCount)
        {
            m_Anim.Trigger($"Roll{m_ShowedList.Count}");
            return;
        }
        // The last roll has left each head one place further left.
        for (int i = 0; i < m_Heads.Length && m_HasRolled; i++)
        {
            m_Heads[i].Owner.AnchoredPosition += Vector2.UnitX * m_HeadsInterval;
            m_Heads[i].Owner.GetOrAdd<CanvasGroup>().Alpha = 1 - (i + Math.Max(i - 1, 0)) * m_GradualAlpha;
        }
        m_ShowedList.RemoveAt(0);
        m_Anim.Trigger("Rolling");
        m_HasRolled = true;
    }
}
