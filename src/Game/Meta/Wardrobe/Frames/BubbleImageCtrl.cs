namespace Game;

/// <summary>Draws a chat bubble: still or in frames, with what sits on its top and what sparkles over it.</summary>
[OutlivesLogin]
public class BubbleImageCtrl : Component
{
    /// <summary>Raised with false while a panel of the chat covers its lines.</summary>
    public static ObjectCallback<bool>? OnNoticeBubbleShowChanged;

    public Image m_BubbleBg;
    public Image? m_TopDecorate;
    public bool m_IgnoreHideEvent;

    /// <summary>Shown from the start; 0 for none.</summary>
    public int defaultBubbleID;

    readonly List<Sprite> m_Sprites = [];
    BubbleBoxInfo? m_BubbleBoxInfo;
    SceneObject? m_BubbleFX;

    /// <summary>The size that the effect was fitted to. A line has its size only after the layout, and another when it is used again.</summary>
    Vector2? m_FittedTo;
    float m_Timer;
    bool m_StartTimer;

    /// <summary>An unknown bubble is the plain one.</summary>
    public void SetInfo(int id) => SetInfo(LocalResources.BubbleBoxTable.Find(id) ?? LocalResources.BubbleBoxTable.Get(0));

    public void SetInfo(BubbleBoxInfo? bubbleBoxInfo)
    {
        m_BubbleBoxInfo = bubbleBoxInfo;
        if (bubbleBoxInfo is not { } row) return;
        m_Sprites.Clear();
        while (row.FrameInterval > 0 && SpriteSource.Inst.FindSprite($"{row.Sprite}_{m_Sprites.Count}") is { } frame) m_Sprites.Add(frame);
        if (row.FrameInterval == 0) m_BubbleBg.Sprite = SpriteSource.Inst.FindSprite(row.Sprite);
        else if (m_Sprites.Count > 0) m_BubbleBg.Sprite = m_Sprites[0];
        SetTimer(row.FrameInterval > 0);
        m_TopDecorate?.Owner.SetActive(row.TopDecorateSprite != "");
        if (row.TopDecorateSprite != "") m_TopDecorate?.Sprite = SpriteSource.Inst.FindSprite(row.TopDecorateSprite);
        ResetFX();
    }

    public void SetTimer(bool value) => (m_Timer, m_StartTimer) = (0, value);
    public void ResetFX() => m_FittedTo = null;

    protected override void OnCreated() => new UIScope(this).Listen(ref OnNoticeBubbleShowChanged, ShowEffect);

    protected override void OnStart()
    {
        if (defaultBubbleID > 0) SetInfo(defaultBubbleID);
    }

    protected override void OnLateFrame()
    {
        if (m_BubbleBoxInfo is not { } row) return;
        if (m_StartTimer && m_Sprites.Count > 0) m_BubbleBg.Sprite = m_Sprites[(int)((m_Timer += Clock.Delta) / row.FrameInterval) % m_Sprites.Count];
        if (m_FittedTo == null) MakeEffect(row.EffectName);
        else if (m_BubbleFX == null || m_FittedTo == m_BubbleBg.Owner.Size) return;
        FitEffect(row, m_BubbleBg.Owner.Size);
    }

    void ShowEffect(bool show)
    {
        if (!m_IgnoreHideEvent) m_BubbleFX?.SetActive(show);
    }

    void MakeEffect(string name)
    {
        if (m_BubbleFX?.Name == name) return;
        m_BubbleFX?.Destroy();
        m_BubbleFX = name == "" ? null : new DynamicPrefab("Bubble/" + name).gameObject?.Copy(m_BubbleBg.Owner);
        if (m_BubbleFX == null) return;
        m_BubbleFX.Name = name;
        m_BubbleFX.GetOrAdd<LayoutElement>().Ignore = true;
        m_BubbleFX.GetOrAdd<UIEffectController>().m_HideAllChild = true;
    }

    void FitEffect(BubbleBoxInfo row, Vector2 size)
    {
        m_FittedTo = size;
        if (m_BubbleFX == null) return;
        foreach (Particles shower in m_BubbleFX.GetAllBelow<Particles>(inactiveToo: true))
            shower.Area = size + new Vector2(row.EffectXSizeDeviation, row.EffectYSizeDeviation);
        foreach (BubbleEffectsCtrl part in m_BubbleFX.GetAllBelow<BubbleEffectsCtrl>(inactiveToo: true)) part.Place(size.X);
    }
}
