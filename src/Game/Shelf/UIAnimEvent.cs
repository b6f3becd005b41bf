namespace Game;

/// <summary>Lets the events of a clip call a method by name on other objects.</summary>
[Unused("A general part that no template needs so far.")]
public class UIAnimEvent : Component
{
    public SceneObject[] m_EventTargets = [];

    public void SendEvent(string function) => SendEventWithParam(function, null);

    public void SendEventWithParam(string function, object? param)
    {
        foreach (SceneObject target in m_EventTargets) target.Send(function, param);
    }
}
