namespace Game;

/// <summary>A cloth in a list: its figure, which moves while it is selected, its name, stars and dress value.</summary>
public abstract class ClothRow : Component
{
    /// <summary>Types are this far apart, and each has a ground of its own.</summary>
    const int c_TypeStep = 10;

    public ClothHeadUI m_ClothHead;
    public ClothStars m_Stars;
    public Text m_ClothName, m_Charm;
    public SceneObject m_Select, m_RedPoint;
    public UIStateImage m_BgState;

    [NonSerialized] public int m_ClothID;

    public abstract void OnClicked();
    public virtual void OnPreviewClicked() => ClothPreviewUI.Show(null, m_ClothID);

    /// <summary>Selecting a row is how the player sees what is new about it.</summary>
    protected void Draw(SkinInfo cloth, bool selected, bool isNew)
    {
        m_ClothID = cloth.Id;
        m_Select.SetActive(selected);
        m_RedPoint.SetActive(isNew && !selected);
        m_ClothHead.Show(cloth, moves: selected);
        m_BgState.State = (cloth.ClothTypeID - ClothManager.START_TYPE_ID) / c_TypeStep;
        (m_ClothName.Value, m_Charm.Value) = (cloth.Name, NumberText.Of(cloth.Charm));
        m_Stars.Show(cloth.Star);
        if (!isNew || !selected) return;
        MarkSeen();
        GarderobeUI.Instance?.RefreshRedPoint();
    }

    protected abstract void MarkSeen();
}
