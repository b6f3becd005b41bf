using Game;

namespace SnakeEditor;

/// <summary>The head's picture, its size, and the point of it that sits on the body.</summary>
public class HeadEditPanel : Component
{
    public RawImage m_HeadIcon;
    public Text m_Name;
    public NumberField mX, mY, m_povitX, m_povitY;

    HeadParam m_Head = new();
    Action? OnDataChanged;

    public void SetInfo(HeadParam head, Action onDataChanged)
    {
        (m_Head, OnDataChanged) = (head, onDataChanged);
        Draw();
    }

    public void OnIconClick() => EditorFileSelector.ImportTexture(this, OnImageLoaded);
    public void OnImageLoaded(string name) => Change(() => m_Head.textureName = name);

    void Change(Action change)
    {
        change();
        Draw();
        OnDataChanged?.Invoke();
    }

    void Draw()
    {
        m_HeadIcon.Texture = SkinSource.Inst.FindSprite(m_Head.textureName);
        m_HeadIcon.Enabled = m_HeadIcon.Texture != null;
        m_Name.Value = m_Head.textureName;
        // The width takes the height along, which can then be set alone.
        mX.Show(m_Head.scale.X, value => Change(() => m_Head.scale = new Vector2(value)));
        mY.Show(m_Head.scale.Y, value => Change(() => m_Head.scale.Y = value));
        m_povitX.Show(m_Head.povit.X, value => Change(() => m_Head.povit.X = value));
        m_povitY.Show(m_Head.povit.Y, value => Change(() => m_Head.povit.Y = value));
    }
}
