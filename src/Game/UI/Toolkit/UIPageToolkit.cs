namespace Game;

/// <summary>A page whose whole view comes from a package of its own. The view can be touched only while nobody objects.</summary>
public class UIPageToolkit : UIPage, IToolkitTouchContrllor
{
    /// <summary>How many pages use each package.</summary>
    [OutlivesLogin] static readonly Dictionary<string, int> LoadedPackageNames = [];

    /// <summary>The component is the view's template. A package without a path needs no loading.</summary>
    public string PackageName = "", ComponentName = "", PackagePath = "", assetBundlName = "";

    /// <summary>Holds the view.</summary>
    public CanvasGroup m_UIPanel;

    bool isShowWaiting, isShowingGift, isTouchable = true, isUIEffectTouchable = true;

    public SceneObject? View { get; private set; }

    public override void EnterUI(int param)
    {
        base.EnterUI(param);
        BroadcastPanel.Inst?.HideAll();
        MarqueeManager.Instance?.HideAll();
    }

    public virtual void OnWatingChange(bool value) => Switch(ref isShowWaiting, value);
    public void OnShowGiftChange(bool value) => Switch(ref isShowingGift, value);
    public virtual void SetTouchable(bool value) => Switch(ref isTouchable, value);
    public virtual void SetUIEffectTouchable(bool value) => Switch(ref isUIEffectTouchable, value);

    // Deaf, since buttons that turned grey with every request would flicker.
    public virtual void RefreshTouchable() => m_UIPanel.Deaf = isShowWaiting || isShowingGift || !isTouchable || !isUIEffectTouchable;

    protected override void OnCreated()
    {
        base.OnCreated();
        UILobby.OnShowWaitCallBack.Add(OnWatingChange);
        new UIScope(this).Listen(ref LocalPlayerDatabase.OnGiftEffPanelChange, OnShowGiftChange);
        LoadedPackageNames[PackageName] = LoadedPackageNames.GetValueOrDefault(PackageName) + 1;
        View = new DynamicPrefab(ComponentName).gameObject?.Copy(m_UIPanel.Owner);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        UILobby.OnShowWaitCallBack.Remove(OnWatingChange);
        if (LoadedPackageNames.ContainsKey(PackageName) && --LoadedPackageNames[PackageName] < 1) ToolkitPackageManager.RemovePackage(this);
    }

    void Switch(ref bool reason, bool value)
    {
        reason = value;
        RefreshTouchable();
    }
}
