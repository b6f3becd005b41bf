namespace Game;

/// <summary>Leaves only the pendant of a snake that shows one.</summary>
[Unused("Previews hide their snake by its layer.")]
public class OnlyHangWidget : Component
{
    public SpriteRenderer m_Head;
    public SceneObject m_Body;

    public void SetData(bool hide)
    {
        m_Head.Enabled = !hide;
        m_Body.SetActive(!hide);
    }
}
