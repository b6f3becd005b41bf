namespace Game;

/// <summary>Replaces the <see cref="IHotFixable"/> component beside it, where the hot-update module has a class for it that starts well.</summary>
public class HotUpdateExecuter : Component
{
    [NonSerialized] public string m_LogicName = "";

    readonly ModuleObject m_Module = new();

    public IUI? window => m_Module.window;

    protected override void OnCreated()
    {
        if (Owner.Get<IHotFixable>() is not Component compiled || LocalPlayerDatabase.Settings is { closeHotFix: true }) return;
        m_LogicName = compiled.GetType().Name;
        Debugger.Log(m_LogicName);
        m_Module.Bind(this, m_LogicName, compiled.Destroy);
    }

    protected override void OnEnabled() => m_Module.Forward("OnEnable");
    protected override void OnDisabled() => m_Module.Forward("OnDisable");
    protected override void OnDestroyed() => m_Module.Forward("OnDestroy");

    protected override void OnFrame()
    {
        m_Module.Forward("Update");
        if (!m_Module.IsLost) return;
        // Nothing drives this screen any more. The next one that is made keeps the game's own code.
        UILobbyElement? screen = Owner.GetAbove<UILobbyElement>();
        screen?.GoBack();
        (screen?.Owner ?? Owner).Destroy();
    }
}
