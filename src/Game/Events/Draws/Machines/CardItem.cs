/*
 * Fills a card with a prize and turns it over by squeezing its width to nothing, swapping the face
 * while it is edge-on, then widening it again. SetInfo must run before DoFlip, since the flip only
 * uncovers what was filled in. DoFlip drives Flip, SetSelected and, for the chosen card,
 * ShowEffect; the back is set visible only in OnCreated.
 */
using GameMessages;

namespace Game;

/// <summary>A card that lies face down until it is flipped. The chosen one grows and shines, the others are dimmed.</summary>
public class CardItem : Component
{
    public float m_Scale = 1.2f, m_ScaleDuration = .2f, m_FlipHalfDuration = .3f;
    public Image m_FrameImage, m_IconImage;
    public Text m_DescText;

    /// <summary>The card's back.</summary>
    public SceneObject m_DefaultFrame;
    public SceneObject m_GradeUpDesc, m_Effect;
    public SceneObject? m_Selected, m_Mask;
    public AudioItem? m_FlipSound;

    public void SetInfo(ItemInfo info)
    {
        DropItem item = LocalResources.DropItemTable.Get(info.itemID);
        m_FrameImage.Sprite = SpriteSource.Inst.FindSprite(item.Frame + "_Card");
        m_IconImage.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_DescText.Value = $"{item.Name} x{info.itemCount}";
        // A GradeUp item shows its own description object in place of the name and count, so
        // exactly one of the two is active.
        m_DescText.Owner.SetActive(item.Type != DropItemType.GradeUp);
        m_GradeUpDesc.SetActive(item.Type == DropItemType.GradeUp);
    }

    /// <summary>Only the chosen card calls back.</summary>
    public void DoFlip(bool selected, VoidCallback? onFlipCardComplete)
    {
        float scale = selected ? m_Scale : 1;
        Tween flip = Tween.Sequence(this);
        if (selected)
        {
            ShowEffect();
            flip.Append(Owner.ScaleTo(m_Scale, m_ScaleDuration)).OnComplete(() => onFlipCardComplete?.Invoke());
        }
        // Both calls sit at width 0, where the swap can't be seen. With the default values the
        // chosen card takes .2 + .3 + .3 = .8 seconds, the others .6.
        flip.Append(Owner.ScaleTo(new Vector3(0, scale, 1), m_FlipHalfDuration)).Call(Flip).Call(() => SetSelected(selected))
            .Append(Owner.ScaleTo(new Vector3(scale, scale, 1), m_FlipHalfDuration));
    }

    public void SetSelected(bool selected)
    {
        m_Selected?.SetActive(selected);
        m_Mask?.SetActive(!selected);
    }

    public void Flip()
    {
        m_DefaultFrame.SetActive(false);
        SoundManager.PlayOnce(m_FlipSound);
    }

    public void ShowEffect()
    {
        SceneObject effect = m_Effect.Copy(Owner);
        effect.SiblingIndex = 0;
        effect.SetActive(true);
    }

    protected override void OnCreated()
    {
        m_Selected?.SetActive(false);
        m_Mask?.SetActive(false);
        m_DefaultFrame.SetActive(true);
    }
}
