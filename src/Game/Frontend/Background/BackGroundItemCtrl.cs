namespace Game;

/// <summary>Gives a background its content while it is shown, and a little longer in case it comes back.</summary>
public class BackGroundItemCtrl : Component
{
    /// <summary>Seconds for which the content is kept.</summary>
    public float m_Time = 10;

    [NonSerialized] public SceneObject? m_Item;

    public string GetBackGroundPath() => $"BackGroundGroup/{Owner.Name}";

    public void Show()
    {
        this.Cancel(Forget);
        if (!m_Item.Alive()) m_Item = Templates.Make(GetBackGroundPath(), Owner);
    }

    public void Hide() => this.After(m_Time, Forget);

    void Forget()
    {
        m_Item?.Destroy();
        m_Item = null;
    }
}
