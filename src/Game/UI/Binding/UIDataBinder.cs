using Game;

namespace LightUI;

/// <summary>
/// Has a binder class draw its template from <see cref="Args"/>, once a frame however often they change. A binder class is a plain class
/// with <c>Bind(CommonDataCollection args)</c> and a public field for each widget; it may have <c>m_Host</c> for this component, and
/// <c>Start</c>, <c>Update</c>, <c>OnDisable</c>, <c>OnExitUI</c>, <c>OnComeBackUI</c> and <c>OnDestroy</c>.
/// </summary>
public partial class UIDataBinder : UIEventListener
{
    /// <summary>When it binds, besides when it is told to.</summary>
    public enum UpdateMode { Default, Awake, OnEnable, EverySecond, OnEnterUI }

    [Serializable]
    public class TargetItem
    {
        public SceneObject? obj;

        /// <summary>The field of the binder class that gets the object, or its component.</summary>
        public string name = "";
    }

    /// <summary>Only needed where a field m_Title is to get something else than the object named Title, or a component of the row itself.</summary>
    public List<TargetItem> m_Targets = [];

    /// <summary>Named like the binder class.</summary>
    public DynamicTextAsset? m_BindingScript;
    public UpdateMode m_UpdateMode;

    /// <summary>Ids of the <see cref="UIDataEvents"/> that have it bind again.</summary>
    public List<int> m_UpdateEvents = [];

    CommonDataCollection? m_Args;
    bool m_Started, m_Dirty, m_Broken;
    double m_LastBindTime;

    public CommonDataCollection Args
    {
        get => m_Args ??= new();
        set => (m_Args, m_Dirty) = (value, true);
    }

    public void UpdateBinding() => m_Dirty = true;

    public bool IsTimeDirty() => m_UpdateMode == UpdateMode.EverySecond && Clock.RealTime - m_LastBindTime >= 1;

    /// <summary>Binds now, if that is due.</summary>
    public void UpdateImmediately()
    {
        if (!m_Dirty && !IsTimeDirty()) return;
        (m_LastBindTime, m_Dirty) = (Clock.RealTime, false);
        Initialize();
        Bind();
        if (m_Started || !m_Initialized) return;
        m_Started = true;
        m_Start?.Invoke();
    }

    /// <summary>Has a click call a method of the binder class, in place of all listeners that code had added.</summary>
    public void EventProxy(Button target, string callback, params object?[] args)
    {
        target.Clicked.Clear();
        target.Clicked.Add(() => InvokeEventProxy(callback, args), this);
    }

    /// <summary>Has the view ask a method of the binder class for rows, with the first and the last index.</summary>
    public void EventProxy(UIDataView target, string callback) => target.OnRequestData = (start, end) => InvokeEventProxy(callback, [start, end]);

    public void EventProxy(UITabPage target, string callback)
    {
        target.OnTabChanged.Clear();
        target.OnTabChanged.Add(() => InvokeEventProxy(callback, []), this);
    }

    public override void OnEnterUI(int param) => m_Dirty |= m_UpdateMode == UpdateMode.OnEnterUI;
    public override void OnExitUI() => m_OnExitUI?.Invoke();
    public override void OnComeBackUI() => m_OnComeBackUI?.Invoke();

    protected override void OnCreated()
    {
        m_Dirty |= m_UpdateMode == UpdateMode.Awake;
        foreach (int id in m_UpdateEvents) UIDataEvents.Inst.RegisterEvent(id, this);
    }

    protected override void OnEnabled() => m_Dirty |= m_UpdateMode == UpdateMode.OnEnable;
    protected override void OnStart() => OnEnterUI(0);

    protected override void OnLateFrame()
    {
        UpdateImmediately();
        m_Update?.Invoke();
    }

    protected override void OnDisabled() => m_OnDisable?.Invoke();
    protected override void OnDestroyed() => m_OnDestroy?.Invoke();

    /// <summary>What failed half way may still show the data of before, so it is blank, in its place, until it binds well again.</summary>
    void Bind()
    {
        bool broken = false;
        try { m_Bind?.Invoke(Args); }
        catch (Exception error)
        {
            Log.Exception(error, ToString());
            broken = true;
        }
        if (broken == m_Broken || Owner.Get<UILobbyElement>() != null) return;
        CanvasGroup group = Owner.GetOrAdd<CanvasGroup>();
        (m_Broken, group.Alpha, group.BlocksPointers) = (broken, broken ? 0 : 1, !broken);
    }
}
