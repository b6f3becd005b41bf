namespace Game;

/// <summary>
/// The base of a hot-update module's classes that are bound to a scene object. Besides these methods, <c>OnDestroy</c> is called where
/// the class has it, and in a match <c>OnConnected</c> and <c>OnDisconnected</c>.
/// </summary>
public abstract class IUI
{
    public string HotfixClassName = "";
    public SceneObject mGo;

    public abstract void InitUI(SceneObject go);
    public virtual void Start() { }
    public virtual void Update() { }
    public virtual void OnEnable() { }
    public virtual void OnDisable() { }
}

/// <summary>A component that a hot-update module may replace, where a <see cref="HotUpdateExecuter"/> stands beside it.</summary>
public interface IHotFixable;
