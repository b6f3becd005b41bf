using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's door to the tasks, and the list of the task modules that the servers run.</summary>
[PerLogin]
public class MainTaskButton : Component
{
    public enum Mark { NoMark, RedPoint, New }

    /// <summary>Remembers how many tasks for new players the player has seen.</summary>
    public const string SeenKey = "NEW_PLAYER_TASK";

    /// <summary>Null until the servers have named them.</summary>
    public static ActivityTime[]? m_MainTasksTime;

    /// <summary>The modules were fetched anew, because another day has begun.</summary>
    public static VoidCallback? m_OverDay;

    static int m_NewPlayerTaskNum;

    public UIState<Mark> m_TipsState;

    /// <summary>The tasks for new players that are still to do. What is set counts as seen.</summary>
    public static int NewPlayerTaskNum
    {
        get => m_NewPlayerTaskNum;
        set => SetPrefValue(SeenKey, m_NewPlayerTaskNum = value);
    }

    public static void RefreshTime(VoidCallback? callback, VoidCallback? onFailure = null) =>
        GameHttpManager.Inst?.Send(new HttpRequestMainTaskModule(), static answer => m_MainTasksTime = answer.mainTasksTime, callback, onFailure);

    /// <summary>The module's state holds two numbers: its hundreds count the tasks for new players, the rest says that a reward waits.</summary>
    public static void TransferNumNState(int value, out int num, out int state) => (num, state) = Math.DivRem(value, 100);

    public void OnClick() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.MainTask);

    protected override void OnCreated()
    {
        if (Settings is not { isMainTaskOpen: true })
        {
            Owner.SetActive(false);
            return;
        }
        UIScope life = new(this);
        life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshTips);
        life.Listen(ref OverDayChecker.OnOverDay, static () => RefreshTime(static () => m_OverDay.Raise()));
    }

    protected override void OnEnabled() => RefreshTips();

    void RefreshTips()
    {
        if (ModuleStatusTip.Inst is not { } states || !states.HasResponseInit()) return;
        TransferNumNState(states.GetValue(ModuleType.MAIN_TASK_STATE, 0), out m_NewPlayerTaskNum, out int state);
        int seen = GetPrefValueInt(SeenKey);
        if (m_NewPlayerTaskNum < seen) SetPrefValue(SeenKey, m_NewPlayerTaskNum);
        Mark mark = m_NewPlayerTaskNum > seen ? Mark.New : Mark.NoMark;
        m_TipsState.State = state > 0 ? Mark.RedPoint : mark;
    }
}
