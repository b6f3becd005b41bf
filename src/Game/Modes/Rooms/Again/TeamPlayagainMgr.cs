using GameMessages;

namespace Game;

/// <summary>Brings a team together again straight from its results: it keeps the key that came with the rewards, and asks who plays on.</summary>
public class TeamPlayagainMgr : Component
{
    const float c_NotOpenedPause = .1f;

    /// <summary>Of this round of asking, of the one that follows if it is called off, and of the match that it all began with.</summary>
    [NonSerialized] public string? key, nextKey, originKey;

    /// <summary>The server's time until which the player can agree.</summary>
    [NonSerialized] public int replayTime;
    [NonSerialized] public bool added2Replay;
    [NonSerialized] public HttpResponseTeamReplayStatus? TeamStatus;
    [NonSerialized] public VoidCallback? OnTeamReplayFailed, OnTeamReplayStart;

    bool m_Canceled;

    public static TeamPlayagainMgr? Inst { get => field.IfAlive(); private set; }

    public bool ReplayAvailable => !string.IsNullOrEmpty(key) && !m_Canceled && GameRuntimeMP.ResponseStartGame?.teamMembers is { Length: > 0 };
    public int SecondsLeft => Math.Max(replayTime - UtcTimeStamp.Now, 0);
    public IEnumerable<TeamReplayStatus> Agreed => (TeamStatus?.memberSt ?? []).Where(static member => member.status == (int)ReplayChoice.Agreed);
    public int PlayCount => Agreed.Count();

    /// <param name="k">The key of a match's rewards.</param>
    /// <param name="isReplace">Goes on to the next round instead.</param>
    public void SetReplayKey(string k, bool isReplace)
    {
        if (isReplace) key = nextKey;
        else originKey = key = k;
        added2Replay = m_Canceled = false;
        Debugger.Log("The key to play again is set.");
    }

    public void RequestReplay(VoidCallback? onSucc, VoidCallback? onFailed) => Send(new HttpRequestTeamReplay { key = key!, originKey = originKey! },
        answer => (replayTime, added2Replay) = (answer.replayTime, false), onSucc, onFailed);

    public void Add2TeamReplay(VoidCallback? onSucc, VoidCallback? onFailed) => Send(new HttpRequestAddTeamReplay { key = key! },
        answer => (added2Replay, nextKey) = (true, answer.key), onSucc, onFailed);

    /// <summary>Asks on until the team starts or falls apart. A lost answer doesn't end that: a player who has agreed has no other way on.</summary>
    public void RequestReplayStatus()
    {
        if (!ReplayAvailable) return;
        float? pause = 1;
        this.WhileShown().SendNoWait(new HttpRequestTeamReplayStatus { key = key! }, answer => pause = Read(answer), () =>
        {
            this.Cancel(RequestReplayStatus);
            if (pause is { } seconds) this.After(seconds, RequestReplayStatus, real: true);
        });
    }

    public void CancelReplay()
    {
        if (!ReplayAvailable) return;
        m_Canceled = true;
        GameHttpManager.Inst?.Send(new HttpRequestCancelTeamReplay { key = key! }, _ => added2Replay = false);
    }

    protected override void OnCreated() => Inst = this;

    /// <summary>Answers the seconds until the next question, null when there is none.</summary>
    float? Read(HttpResponseTeamReplayStatus answer)
    {
        if (m_Canceled) return null;
        switch ((ReplayState)answer.roomSt)
        {
            case ReplayState.NotOpened: return c_NotOpenedPause;
            case ReplayState.Open:
                TeamStatus = answer;
                return Math.Max(answer.interval, 1);
            case ReplayState.Starts:
                TeamStatus = answer;
                OnTeamReplayStart?.Invoke();
                return null;
            default:
                Debugger.Log($"OnTeamReplayFailed roomst:{answer.roomSt}");
                CancelReplay();
                OnTeamReplayFailed?.Invoke();
                return null;
        }
    }

    void Send<T>(HttpRequestBase<T> request, Action<T> keep, VoidCallback? onSucc, VoidCallback? onFailed) where T : HttpResponseBase, new()
    {
        if (!ReplayAvailable) return;
        this.WhileShown().Send(request, answer =>
        {
            keep(answer);
            onSucc?.Invoke();
        }, onFailed);
    }
}
