using GameMessages;

namespace Game;

/// <summary>Shows any item as large as its rectangle: a look on a living snake, anything else as a picture.</summary>
public class PTokenItemPreview : Component
{
    /// <summary>In the snake's own units: its size with a hat on, and how far its lower side is below its middle.</summary>
    const float c_SnakeWidth = 4.3f, c_SnakeHeight = 4.4f, c_SnakeFoot = .74f;

    public SlitherPreview m_SlitherPreviewPrefab;
    public SceneObject m_SlitherPlace;

    /// <summary>Where effects land.</summary>
    public SceneObject m_Head;

    /// <summary>Holds what is shown without a snake.</summary>
    public DropItemUI m_DropPreview;
    public RelayChatEmotion m_Emotion;

    [NonSerialized] public float m_PreviewAnimatingTime;

    SlitherPreview? m_SlitherPreview;
    bool m_HasSlitherInit;

    public AwardLook Look { get; private set; }
    public bool ShowsSnake => m_SlitherPlace.ActiveSelf;

    public float Opacity
    {
        set
        {
            Owner.Get<CanvasGroup>()!.Alpha = value;
            if (m_HasSlitherInit) m_SlitherPreview!.SetOpacity(value);
        }
    }

    /// <summary>A paid award of a level, with its kit.</summary>
    public void Show(PTokenAwardTableInfoNew level, int index) => Show(level.PayAward[index], level.Previews.At(index));

    public void Show(ItemInfo award, string? kit = null)
    {
        DropItem? item = LocalResources.DropItemTable.Find(award.itemID);
        if (item != null && AwardLook.Of(item) is { } look)
        {
            Wear(look.With(kit));
            return;
        }
        m_SlitherPlace.SetActive(false);
        m_DropPreview.Owner.SetActive(true);
        m_DropPreview.SetInfo(award.itemID, award.itemCount);
        bool moves = item?.Type == DropItemType.Emotion;
        m_DropPreview.m_Icon?.Owner.SetActive(!moves);
        m_Emotion.Owner.SetActive(moves);
        if (moves) m_Emotion.SetEmotionId(item!.TypeId);
    }

    public void Wear(AwardLook look)
    {
        m_DropPreview.Owner.SetActive(false);
        m_SlitherPlace.SetActive(true);
        if (look == Look) return;
        (Look, m_HasSlitherInit) = (look, false);
    }

    protected override void OnFrame()
    {
        if (!ShowsSnake || Look.Skin == 0) return;
        float scale = Math.Min(Owner.Size.X / c_SnakeWidth, Owner.Size.Y / c_SnakeHeight);
        (m_SlitherPlace.Scale, m_SlitherPlace.AnchoredPosition) = (new(scale), new(0, c_SnakeFoot * scale));
        if (!m_HasSlitherInit) ClothLoader.Inst?.TryAcquire(Look.Skin, _ => Dress());
        m_SlitherPreview?.UpdateBody(m_PreviewAnimatingTime += Clock.Delta);
    }

    void Dress()
    {
        if (!this.Alive() || !m_SlitherPlace.Active) return;
        m_SlitherPreview ??= m_SlitherPreviewPrefab.Copy(m_SlitherPlace);
        m_SlitherPreview.Owner.SetActive(true);
        m_SlitherPreview.SetSkinID(Look.Skin, m_PreviewAnimatingTime, 0, 0, 0);
        m_SlitherPreview.SlitherBody.PutOn(Look.Pendant, Look.Decoration, Look.TailPipe, Look.Wings, Look.Body);
        m_HasSlitherInit = true;
    }
}
