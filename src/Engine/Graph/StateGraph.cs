namespace Engine;

/// <summary>One state of a graph: what is done in it, and which event leads to which other state.</summary>
sealed class GraphState(string name)
{
    public readonly string Name = name;
    public readonly List<StateAction> Actions = [];
    public readonly Dictionary<string, string> Ways = [];
}

/// <summary>
/// A state machine, which a file in content/graphs describes. Always in one state; an event that it or the graph has a way for leads on,
/// any other is ignored.
/// </summary>
public sealed class StateGraph : Component
{
    /// <summary>Sent by the graph itself when all actions of a state have finished.</summary>
    public const string Finished = "FINISHED";

    /// <summary>More changes in one frame than any graph needs mean that it runs in a circle.</summary>
    const int c_MostChanges = 100;

    internal readonly Dictionary<string, GraphState> States = [];
    internal readonly Dictionary<string, string> Ways = [];
    internal readonly Dictionary<string, IVar> Variables = [];
    internal string Start = "";

    GraphState? m_State;
    string? m_Next;
    int m_Changes;
    bool m_Busy, m_ToldFinished;

    /// <summary>The name of its file, without folder and ending.</summary>
    public string File { get; set; } = "";

    /// <summary>The name of the present state.</summary>
    public string State => m_State?.Name ?? "";

    /// <summary>A variable by its name, or null when there is none of that kind.</summary>
    public Var<T>? Variable<T>(string name) => Variables.GetValueOrDefault(name) as Var<T>;

    /// <summary>Tells the present state that something happened.</summary>
    public void Send(string happened)
    {
        if (m_State == null || m_Next != null) return;
        m_Next = m_State.Ways.GetValueOrDefault(happened) ?? Ways.GetValueOrDefault(happened);
        if (!m_Busy) GoOn();
    }

    /// <summary>Reads all files; what is wrong in them is told as faults.</summary>
    public static void CheckAll()
    {
        if (!Directory.Exists(GraphReader.Folder)) return;
        foreach (string path in Directory.GetFiles(GraphReader.Folder, "*.xml"))
            new GraphReader(new StateGraph()).Read(Path.GetFileNameWithoutExtension(path));
    }

    protected override void OnStart()
    {
        new GraphReader(this).Read(File);
        m_Next = Start;
        GoOn();
    }

    protected override void OnFrame()
    {
        m_Changes = 0;
        Run(static action => { if (!action.Finished) action.OnFrame(); });
        GoOn();
    }

    protected override void OnDestroyed() => Leave();

    /// <summary>Changes states as long as there is a way to go.</summary>
    void GoOn()
    {
        while (true)
        {
            if (m_Next == null && !m_ToldFinished && m_State != null && m_State.Actions.TrueForAll(static action => action.Finished))
            {
                m_ToldFinished = true;
                m_Next = m_State.Ways.GetValueOrDefault(Finished);
            }
            if (m_Next == null || Destroyed) return;
            if (++m_Changes > c_MostChanges)
            {
                Log.Error($"The graph {File} runs in a circle at {State}");
                return;
            }
            GraphState? next = States.GetValueOrDefault(m_Next);
            m_Next = null;
            Leave();
            if ((m_State = next) == null) return;
            m_ToldFinished = false;
            foreach (StateAction action in m_State.Actions) action.Finished = action.Entered = false;
            Run(static action =>
            {
                action.Entered = true;
                action.OnEnter();
            });
        }
    }

    /// <summary>Leaving ends every action that had begun, and no event that is sent meanwhile leads anywhere.</summary>
    void Leave()
    {
        GraphState? left = m_State;
        m_State = null;
        foreach (StateAction action in left?.Actions ?? [])
            if (action.Entered) Call(action, static action => action.OnLeave());
    }

    /// <summary>Once an action has sent an event that leads on, the others of the state are not called any more.</summary>
    void Run(Action<StateAction> step)
    {
        if (m_State == null) return;
        m_Busy = true;
        foreach (StateAction action in m_State.Actions)
        {
            Call(action, step);
            if (m_Next != null || m_State == null) break;
        }
        m_Busy = false;
    }

    void Call(StateAction action, Action<StateAction> step)
    {
        try { step(action); }
        catch (Exception error)
        {
            action.Finished = true;
            Log.Exception(error, $"{action.GetType().Name} in {State} of the graph {File}");
        }
    }
}
