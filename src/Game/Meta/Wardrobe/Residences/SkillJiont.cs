namespace Game;

/// <summary>One skin of a family in a ring, which is lit in the colour of its quality once the skin is owned.</summary>
public class SkillJiont : Component
{
    const float c_DimScale = .9f;

    public Image m_Head;

    /// <summary>0 is dim, then come the qualities.</summary>
    public UIStateImage m_Round;

    /// <summary>The glow when the ring is lit; the states are the effects of items.</summary>
    public UIStateItem m_ActiveEffect;
    public AudioItem m_ActiveSound;

    [NonSerialized] public VoidCallback? OnIconAnimateOn;

    public void SetSkin(int skinID, bool lit)
    {
        DropItem? item = LocalPlayerDatabase.FindDropItemFromTypeId(skinID, DropItemType.Skin);
        m_Head.Sprite = SpriteSource.Inst.FindSprite(item?.Icon ?? "");
        m_ActiveEffect.State = item?.ItemEffectID ?? 0;
        if (lit) SetActiveState(LocalResources.SkinTable.Get(skinID).Quality);
        else SetDisActiveState();
    }

    public void SetDisActiveState() => Show(0);
    public void SetActiveState(int Quality) => Show(Quality + 1);

    public void SetActiveWithAni(int Quality)
    {
        SetDisActiveState();
        m_Head.Owner.ScaleTo(1, .2f).Delay(2.5f).OnComplete(() =>
        {
            SoundManager.PlayOnce(m_ActiveSound);
            Light(Quality);
        });
    }

    /// <summary>Lights the joint with its effect, and tells the listeners.</summary>
    public void Light(int quality)
    {
        SetActiveState(quality);
        Sparkle();
        OnIconAnimateOn.Raise();
    }

    public void Sparkle() => m_ActiveEffect.Owner.ShowAnew();

    protected override void OnDisabled() => Tweens.Kill(m_Head.Owner);

    void Show(int frame)
    {
        Tweens.Kill(m_Head.Owner);
        m_ActiveEffect.Owner.SetActive(false);
        m_Head.Owner.Scale = frame == 0 ? new Vector3(c_DimScale, c_DimScale, 1) : Vector3.One;
        m_Head.Grey = frame == 0;
        m_Round.State = frame;
    }
}
