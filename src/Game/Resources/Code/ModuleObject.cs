namespace Game;

/// <summary>A component's hold on the object of the hot-update module that it is bound to. While there is none, calls do nothing.</summary>
public sealed class ModuleObject
{
    public IUI? window { get; private set; }
    public ModuleDomain? mAppdomain { get; private set; }

    /// <summary>True once the module that it was bound to has failed.</summary>
    public bool IsLost => mAppdomain is { IsSetAside: true };

    /// <summary>Makes the module's object and starts it. <paramref name="onBound"/> follows only where all that went well.</summary>
    public void Bind(Component host, string logicName, Action? onBound = null) => HotUpdateManager.Inst?.BindGameObject(host.Owner, logicName, bound =>
    {
        (window, mAppdomain) = (bound, HotUpdateManager.Inst.AppDomain);
        if (Forward("InitUI", bound.mGo) && Forward("OnEnable") && Forward("Start")) onBound?.Invoke();
        else (window, mAppdomain) = (null, null);
    });

    public bool Forward(string method, params Span<object?> arguments) => window != null && mAppdomain!.Invoke(window, method, arguments);
}
