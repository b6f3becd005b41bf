namespace Game;

/// <summary>Darkens the screen but for one rectangle, which alone can be pressed.</summary>
public class HoleMaskUI : Component
{
    public Button m_Button;

    [NonSerialized] public VoidCallback? m_OnClickedCallBack;

    /// <summary>Whoever shows it passes the click on to what lies behind.</summary>
    public void SetInfo(float sizeX, float sizeY, VoidCallback? callback)
    {
        Owner.SizeDelta = new(sizeX, sizeY);
        m_OnClickedCallBack = callback;
    }

    protected override void OnCreated() => m_Button.Clicked.Add(OnClicked);

    public void OnClicked() => m_OnClickedCallBack?.Invoke();
}
