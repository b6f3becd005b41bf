using GameMessages;
using AABB = Zavur_Uraz.AABB;
using View = Zavur_Uraz.View;

namespace Backend;

sealed partial class Viewer
{
    /// <summary>Seconds between whole bodies, which mend what lost datagrams have bent.</summary>
    const float c_BodyInterval = 2;

    /// <summary>A snake as the client has it.</summary>
    readonly record struct Shown(Snake Snake, int Steps, float WholeAt);

    readonly Dictionary<uint, Shown> m_Shown = [];
    readonly List<SlitherBirthDeathInfo> m_Changes = [];
    readonly List<SlitherHeadInfo> m_Entered = [];
    readonly List<SlitherBodyBaseInfoCompressed_2> m_Bodies = [];
    readonly List<SlitherBodyFactorsInfo_2> m_Moves = [];
    uint m_ViewID;
    View m_View = null!;
    bool m_IsFresh;

    /// <summary>The part of the arena that it is told of.</summary>
    public AABB Bounds => m_View.Bounds();

    /// <summary>Places the client's camera. The client forgets every snake and bean at that, so all is told anew.</summary>
    public void Follow(Seat seat)
    {
        Followed = seat;
        match.Arena.DeleteView(m_ViewID);
        m_ViewID = match.Arena.CreateView(seat.ID);
        m_View = match.Arena.GetView(m_ViewID);
        m_View.Update();
        m_Shown.Clear();
        (m_IsFresh, m_BeansRefreshedAt) = (true, match.Time);
        Send(new RpcReSpawn { playerID = seat.ID, playerNameInfo = seat.Name, initialPos = seat.Life?.head ?? match.Arena.Center() });
    }

    public void SyncArena()
    {
        // One who waits for the followed seat's first life has no place to look at.
        if (!Bounds.IsValid()) return;
        SyncSnakes();
        SyncBeans();
    }

    void SyncSnakes()
    {
        List<Snake> inView = match.Arena.FindSlithersInView(Bounds);
        foreach ((uint id, _) in m_Shown)
        {
            Snake? now = match.Arena.FindSlither(id);
            if (now != null && inView.Contains(now)) continue;
            m_Changes.Add(new() { id = id, type = (byte)(now == null ? SlitherBirthDeath.Die : SlitherBirthDeath.ExitView) });
            m_Shown.Remove(id);
        }
        foreach (Snake snake in inView) Show(snake);

        // An empty first one tells a client that its own snake is dead.
        if (m_Changes.Count > 0 || m_IsFresh) Send(new RpcSlitherBirthDeathSync { slithers = Take(m_Changes), bornSlithers = Take(m_Entered) });
        if (m_Bodies.Count > 0) Send(new RpcSlitherBodyBaseSync_2 { slithers = Take(m_Bodies) });
        // Also when it is empty: the client judges its link by the gaps between these.
        Send(new RpcSlitherBodyFactorsSync_2 { slithers = Take(m_Moves) });
        m_IsFresh = false;
    }

    void Show(Snake snake)
    {
        uint id = snake.ID();
        if (!m_Shown.TryGetValue(id, out Shown shown))
        {
            m_Changes.Add(new() { id = id, type = (byte)SlitherBirthDeath.EnterView });
            m_Entered.Add(new() { id = id, head = snake.Position(), speed = snake.Speed(), length = snake.Info().length, width = snake.Width() });
        }
        byte slot = match.SeatOf(id)!.Slot;
        int steps = snake.Steps - shown.Steps;
        if (shown.Snake != snake)
        {
            m_Bodies.Add(BodyEncoder.Whole(snake, slot));
            m_Shown[id] = new Shown(snake, snake.Steps, match.Time);
        }
        else if (!BodyEncoder.CanTell(snake, steps) || (steps > 0 && match.Time - shown.WholeAt >= c_BodyInterval))
        {
            // The same way as the heads: on a stream that waits for a lost packet it would come after newer ones, and pull the snake back.
            Send(new RpcSlitherBodyBaseSync_2 { slithers = [BodyEncoder.Whole(snake, slot)] }, mayBeLost: true);
            m_Shown[id] = new Shown(snake, snake.Steps, match.Time);
        }
        else if (steps > 0)
        {
            m_Moves.Add(BodyEncoder.Moves(snake, slot, steps));
            m_Shown[id] = shown with { Steps = snake.Steps };
        }
    }

    static T[] Take<T>(List<T> list)
    {
        T[] all = [.. list];
        list.Clear();
        return all;
    }
}
