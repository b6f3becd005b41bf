using GameMessages;

namespace Game;

/// <summary>A skill as a card: picture, kind and what it does, on the colour of its quality.</summary>
public class SkillItem : Component, IExample
{
    public Image m_IconImg, m_QualityImg, m_CategoryImg;
    public Text m_SkillDescTxt;

    public void SetInfo(SkillInfo? info)
    {
        if (info == null) return;
        m_SkillDescTxt.Value = info.Desc;
        m_IconImg.Sprite = SpriteSource.Inst.FindSprite(info.Icon);
        m_QualityImg.Sprite = SpriteSource.Inst.FindSprite($"{(TalentedSkillQuality)info.Quality}");
        m_CategoryImg.Sprite = SpriteSource.Inst.FindSprite(info.DescIcon);
    }

    /// <summary>Shows or hides its face, which is all but its last two children.</summary>
    public void Show(bool show)
    {
        foreach (SceneObject part in Owner.Children.SkipLast(2)) part.SetActive(show);
    }

    void IExample.ShowExample() => SetInfo(LocalResources.SkillTable[0]);
}
