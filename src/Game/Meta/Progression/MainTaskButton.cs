using GameMessages;

namespace Game;

/// <summary>The lobby's way to the main tasks. There are none yet.</summary>
[Unbuilt]
[PerLogin]
public static class MainTaskButton
{
    /// <summary>When tasks run; null while there are none.</summary>
    public static ActivityTime[]? m_MainTasksTime;
    public static int NewPlayerTaskNum => 0;

    public static void RefreshTime(VoidCallback? callback) => callback?.Invoke();
}
