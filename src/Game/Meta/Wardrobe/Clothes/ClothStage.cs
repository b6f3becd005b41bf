namespace Game;

/// <summary>A snake in a cloth on a pedestal, as large as its rectangle allows.</summary>
public class ClothStage : Component
{
    /// <summary>Holds pedestal and snake; its size is what has to fit.</summary>
    public SceneObject m_Set;
    public SceneObject m_SlitherPreviewTransform;
    public SlitherPreview m_SlitherPreviewPrefab;

    SlitherPreview? m_SlitherPreview;
    float m_PreviewSlitherTime;
    int m_ClothID;

    /// <summary>The figure that stands there now.</summary>
    public SlitherCloth? Figure => m_ClothID == 0 ? null : m_SlitherPreview?.SlitherBody.SlitherCloth;

    /// <param name="clothID">0 leaves the pedestal empty.</param>
    /// <param name="entrance">The figure comes on with its light and its voice.</param>
    public void Show(int clothID, bool entrance)
    {
        m_ClothID = clothID;
        m_SlitherPreviewTransform.SetActive(clothID != 0);
        if (clothID == 0) return;
        ClothLoader.Inst?.TryAcquire(clothID, _ =>
        {
            if (clothID == m_ClothID) this.DrawSoon(entrance ? Enter : Stand);
        });
    }

    protected override void OnLateFrame()
    {
        Vector2 fit = Owner.Size / m_Set.Size;
        m_Set.Scale = new Vector3(Math.Min(fit.X, fit.Y));
        if (m_ClothID != 0) m_SlitherPreview?.UpdateBody(m_PreviewSlitherTime += Clock.Delta);
    }

    void Enter() => Dress()?.ComeOnTheStage(null, false);
    void Stand() => Dress()?.SetClothPreviewAnimation();

    SlitherCloth? Dress()
    {
        if (ClothLoader.Inst?.IsClothLoaded(LocalResources.SkinTable.Get(m_ClothID).ClothHeadPath) != true) return null;
        m_SlitherPreview ??= m_SlitherPreviewPrefab.Copy(m_SlitherPreviewTransform);
        m_SlitherPreview.Owner.SetActive(true);
        m_SlitherPreview.SetSkinID(m_ClothID, m_PreviewSlitherTime, 0, 0, 0);
        return Figure;
    }
}
