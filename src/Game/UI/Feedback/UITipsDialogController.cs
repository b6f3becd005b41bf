namespace Game;

/// <summary>Shows a tip while its widget is pressed or pointed at.</summary>
public class UITipsDialogController : UITipsCommonController
{
    public Vector2 m_Offset;

    /// <summary>What the tip points at, if not the widget itself.</summary>
    public SceneObject? m_AnchorTarget;
    public string m_Tips = "", m_Title = "";

    /// <summary>Shows it below.</summary>
    public bool m_Flip;

    /// <summary>Seconds after which it goes by itself; 0 keeps it until the widget is let go.</summary>
    public float m_Duration;

    public void SetTips(string tips, string title) => (m_Tips, m_Title) = (tips, title);

    /// <summary>Takes the texts of an item.</summary>
    public void SetTips(int dropItemID)
    {
        if (LocalResources.DropItemTable.Find(dropItemID) is { } item) SetTips(item.Description, item.Name);
    }

    /// <summary>A widget that comes to lie below a resting mouse keeps quiet: the tip of a reward would cover its title.</summary>
    public override void OnPointerEnter(PointerEvent pointer)
    {
        if (pointer.Moved != Vector2.Zero) base.OnPointerEnter(pointer);
    }

    protected override void Begin() => UILobby.Current?.ShowTipDialog(m_Tips, m_Title, m_AnchorTarget ?? Owner, m_Offset, m_Duration, m_Flip);
    protected override void End() => UILobby.Current?.HideTipDialog();
}
