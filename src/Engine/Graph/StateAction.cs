namespace Engine;

/// <summary>
/// Work that a graph does in one of its states. Its public fields are its parameters, which the graph's file fills:
/// <see cref="Var{T}"/> for what may be a variable, <see cref="GraphEvent"/> for events, anything else for constants.
/// </summary>
public abstract class StateAction
{
    public StateGraph Graph { get; internal set; } = null!;

    internal bool Entered { get; set; }
    internal bool Finished { get; set; }

    /// <summary>The state has begun. Most actions do all their work here and finish.</summary>
    protected internal virtual void OnEnter() { }

    /// <summary>Called in each frame after the one in which the state began, until the action finishes.</summary>
    protected internal virtual void OnFrame() { }

    /// <summary>The state is left, whether this action had finished or not.</summary>
    protected internal virtual void OnLeave() { }

    /// <summary>This action has nothing more to do. When all have finished, the state hears <see cref="StateGraph.Finished"/>.</summary>
    protected void Finish() => Finished = true;

    protected void Send(GraphEvent happened)
    {
        if (happened.IsSet) Graph.Send(happened.Name!);
    }
}
