namespace Game;

/// <summary>The button with the reward of a station. A skin sways in it, alive.</summary>
public class GloryRoadReward : Component
{
    public Image m_ItemIcon;
    public Text m_ItemText;

    /// <summary>The light around a reward that can be claimed, and the lock on one that can't.</summary>
    public SceneObject m_Bg, m_Lock;
    public SlitherPreviewUI m_SkinPreviewPrefab;

    SlitherPreviewUI? m_SkinPreview;
    int m_SkinID;

    public void Show(DropItem item, int count, bool claimable)
    {
        m_SkinID = item.Type == DropItemType.Skin ? item.TypeId : 0;
        m_ItemIcon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_ItemIcon.Enabled = m_SkinID == 0;
        m_ItemText.Value = item.Type switch
        {
            DropItemType.Skin => Localization.ExclusiveSkin,
            DropItemType.IconBox => item.Name,
            _ => StringUtility.FormatAmountX(count),
        };
        m_Bg.SetActive(claimable);
        m_Lock.SetActive(!claimable);
        Owner.SetActive(true);
    }

    /// <summary>The preview gives its texture back whenever it is hidden.</summary>
    protected override void OnEnabled()
    {
        if (m_SkinID == 0) return;
        m_SkinPreview ??= m_SkinPreviewPrefab.Copy(m_ItemIcon.Owner);
        m_SkinPreview.PreviewSkins(m_SkinID, 0, 0, 0, 0, 0);
    }
}
