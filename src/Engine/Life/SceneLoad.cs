namespace Engine;

/// <summary>A scene on its way. A routine can wait for it.</summary>
public sealed class SceneLoad : Wait
{
    readonly bool m_Beside;
    bool m_Ready;

    internal SceneLoad(string name, bool beside) => (Name, m_Beside) = (name, beside);

    public string Name { get; }

    /// <summary>While set, the load stops short of the end: the scenes that are there stay until it is cleared.</summary>
    public bool Held { get; set; }

    /// <summary>From 0 to 1; 0.9 means that only the change of scenes is left.</summary>
    public float Progress => Done ? 1 : m_Ready ? .9f : 0;
    public bool Done { get; private set; }

    /// <summary>Raised when the scene stands, with all that its objects do when they come alive.</summary>
    public Signal<Scene> Completed { get; } = new();

    protected internal override bool Over(double begun) => Done;

    internal void Advance()
    {
        bool first = !m_Ready;
        m_Ready = true;
        if (Held && first) Scenes.Prepare?.Invoke(Name);
        if (Held || Done) return;
        Done = true;
        Completed.Raise(m_Beside ? Scenes.LoadBeside(Name) : Scenes.Replace(Name));
    }
}
