namespace Game;

/// <summary>The picture of a chest, wherever one is shown.</summary>
public class BoxSprite : Component
{
    public Image m_Box;
    public Image? m_GradeTag;
    public SceneObject? m_MVP, m_ClockIcon;

    /// <summary>One for each effect id of the table.</summary>
    public SceneObject[] m_BoxEffects = [];

    BoxInfo m_Info = new();

    /// <summary>What has no lid, such as a capsule, looks the same when it is open.</summary>
    public static Sprite? SpriteOf(BoxInfo chest, bool open) =>
        (open ? SpriteSource.Inst.FindSprite(chest.Icon + "-open") : null) ?? SpriteSource.Inst.FindSprite(chest.Icon);

    public void SetBoxId(int boxId, Sprite? gradeSprite = null)
    {
        m_Info = LocalResources.BoxTable.Get(boxId);
        m_Box.Sprite = SpriteOf(m_Info, open: false);
        m_MVP?.SetActive(m_Info.Mvp != 0);
        m_GradeTag?.Owner.SetActive(gradeSprite != null);
        m_GradeTag?.Sprite = gradeSprite;
        ClearEff();
        ShowEff();
    }

    /// <summary>What is open, and mostly empty, doesn't glitter any more.</summary>
    public void OpenBox()
    {
        m_Box.Sprite = SpriteOf(m_Info, open: true);
        ClearEff();
    }

    public void ShowTimeIcon() => m_ClockIcon?.SetActive(true);
    public void HideTimeIcon() => m_ClockIcon?.SetActive(false);

    public void ShowEff() => m_BoxEffects.ElementAtOrDefault(m_Info.EffectId)?.SetActive(true);

    public void ClearEff()
    {
        foreach (SceneObject effect in m_BoxEffects) effect.SetActive(false);
    }
}
