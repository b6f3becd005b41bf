namespace Game;

/// <summary>One sender's flowers or gifts, with a counter that pops for each further one.</summary>
public class InGameFlowerItem : Component
{
    const float c_PopScale = 3, c_PopSeconds = .25f;

    public Text m_NameText, m_NumText;
    public Image m_ImageGift;

    /// <summary>So many are counted before the row wants to be seen.</summary>
    public int m_FlowerShowNum = 5;

    /// <summary>Seconds without a new one after which it goes.</summary>
    public float m_RemoveTime = 5;

    [NonSerialized] public uint m_ID;

    /// <summary>As shown, as it truly is, and the pops that are still to come.</summary>
    int m_Num, m_RealNum, m_TweenNum;
    double m_EndsAt;
    Tween m_Tweener;

    /// <summary>The gift has been shown at some time.</summary>
    public bool IsShow { get; private set; }
    public bool IsOver => Clock.Time >= m_EndsAt;

    public bool NeedTween() => m_TweenNum > 0;
    public void RemoveSelf() => m_EndsAt = float.MinValue;

    public void InitData(uint id, string senderName, int num)
    {
        m_ID = id;
        m_Num = num;
        m_RealNum = num;
        m_NameText.Value = senderName;
        m_NameText.Owner.Get<ShowVipInfo>()?.SetHeadInfo(id, InGameSceneMP.Inst?.GetNameInfo(id)?.publicInfo);
        m_EndsAt = Clock.Time + m_RemoveTime;
    }

    public void InitDataGift(uint id, string senderName, int num, int giftID)
    {
        InitData(id, senderName, num);
        m_FlowerShowNum = 1;
        if (LocalResources.GiftTable.Find(giftID) is { } gift) m_ImageGift.Sprite = SpriteSource.Inst.FindSprite(gift.Icon);
    }

    public void AddNum()
    {
        m_EndsAt = Clock.Time + m_RemoveTime;
        m_RealNum++;
        if (m_Num < m_FlowerShowNum) m_Num++;
        else m_TweenNum++;
    }

    protected override void OnEnabled()
    {
        // One that comes back only shows its last step.
        if (IsShow) m_TweenNum = Math.Min(m_RealNum - m_Num, 1);
        if (IsShow && m_TweenNum > 0) m_Num = m_RealNum - 1;
        (IsShow, m_NumText.Owner.Scale) = (true, Vector3.One);
        ShowNum();
    }

    protected override void OnDisabled()
    {
        m_Tweener.Kill();
        m_TweenNum = m_RealNum - m_Num;
    }

    protected override void OnFrame()
    {
        if (NeedTween() && !m_Tweener.Playing && !IsOver) DoTween();
    }

    void DoTween()
    {
        m_EndsAt = Clock.Time + m_RemoveTime;
        m_Tweener = Tween.Sequence(this).Append(m_NumText.Owner.ScaleTo(c_PopScale, c_PopSeconds).Ease(Ease.InBack)).Call(() =>
        {
            (m_Num, m_TweenNum) = (m_Num + 1, m_TweenNum - 1);
            ShowNum();
        }).Append(m_NumText.Owner.ScaleTo(1, c_PopSeconds));
    }

    void ShowNum() => m_NumText.Value = NumberText.Of(m_Num);
}
