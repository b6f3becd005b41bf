namespace Game;

// Which clicks count, and which are misclicks: those count whose press was made when the player could have seen what it meets. While the servers are
// asked, none does.
public partial class UILobby
{
    /// <summary>Real seconds after which something new can have been seen, and after which a click no longer goes on with earlier ones.</summary>
    const float c_Seen = .3f, c_Read = 1;

    /// <summary>When the newest screen came up, and when one was last closed.</summary>
    double m_OpenedAt = double.NegativeInfinity, m_ClosedAt = Clock.RealTime;

    /// <summary>Whether a press met an open question. What the game asks by itself in the midst of a click doesn't take it.</summary>
    bool IsAsking(double pressedAt) => m_WaitInst.IfAlive()?.Since <= pressedAt || m_LoadModuleWaitingInst.IfAlive()?.Since <= pressedAt;

    /// <summary>Whether a key counts, by the same rule.</summary>
    bool CountsNow => !IsAsking(Input.PressedAt) && Input.PressedAt >= m_OpenedAt + c_Seen;

    /// <summary>Whether the home has only just come back: who presses Escape until they are there wants nothing more.</summary>
    public bool IsHomeNew => Input.PressedAt < m_ClosedAt + c_Read;

    /// <summary>For a screen that shows its next page or gift while the button stays in its place: a double click would turn that, too.</summary>
    public void PageTurned() => m_OpenedAt = Clock.RealTime;

    static bool Counts(SceneObject clicked, double pressedAt)
    {
        if (Current is not { } lobby) return true;
        if (pressedAt < lobby.m_OpenedAt + c_Seen) return false;
        // Below what was just closed it hasn't been seen.
        if (clicked.Get<QuickButton>() != null) return pressedAt >= lobby.m_ClosedAt + c_Seen;
        // Who goes back from page to page has seen the next arrow before.
        bool isNew = clicked == Pointers.CameUp.On && pressedAt < Pointers.CameUp.Since + c_Seen && clicked.Get<ArrowButton>() == null;
        return !isNew && !lobby.IsAsking(pressedAt) && !IsUnread(clicked, pressedAt);
    }

    static bool IsUnread(SceneObject clicked, double at) =>
        clicked == Pointers.CameUp.On && at < Pointers.CameUp.PressedAt + c_Read && Current?.MustBeRead(clicked) == true;

    /// <summary>Whether one reads first what a click does: it costs something, answers a question or ends what is shown. The dark beside a question answers it, too.</summary>
    public bool MustBeRead(SceneObject clicked) => clicked == m_DimmerInst ? Top?.Owner.GetAllBelow<Button>().Exists(button => MustBeRead(button.Owner)) == true
        : clicked.Get<QuickButton>() == null && (clicked.Get<LeavingButton>() != null || clicked.Get<Selectable>() is { } button && HasPrice(button));
}
