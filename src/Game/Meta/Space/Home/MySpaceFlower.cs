using GameMessages;

namespace Game;

/// <summary>Who gave the player the most flowers: a strip of heads below the snake, which unfolds over it into two rank lists.</summary>
public class MySpaceFlower : Component
{
    public float m_HideHeight = 100, m_TweenDuration = .3f;
    public int m_MiniRankNum = 6;
    public HeadItem m_MiniRankItemTemplate;
    public SceneObject m_MiniRankContainer, m_Nobody;
    public FlowerRankUI m_WeekRank, m_TotalRank;
    public UITabPage m_TabPage;

    /// <summary>What is seen while it is folded, and while it is not.</summary>
    public SceneObject m_Strip, m_SkinPreview, m_Ranks;

    /// <summary>Points to where it would go.</summary>
    public SceneObject m_Arrow;

    /// <summary>Called when one of the two lists has been drawn anew.</summary>
    [NonSerialized] public VoidCallback? OnFlowerRankChanged;

    uint m_OtherPlayerID;
    Tween m_Folding;

    public bool IsShow { get; private set; }

    /// <summary>From 0, the strip, to 1, as high as its parent.</summary>
    float Unfolded
    {
        get => Owner.AnchorMax.Y;
        set => (Owner.AnchorMax, Owner.SizeDelta) = (Owner.AnchorMax with { Y = value }, Owner.SizeDelta with { Y = m_HideHeight * (1 - value) });
    }

    public void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        m_OtherPlayerID = id;
        foreach (FlowerRankUI rank in new[] { m_WeekRank, m_TotalRank })
        {
            rank.OnFlowerRankSelected = () => OnFlowerRankChanged?.Invoke();
            rank.UseOtherPlayerInfo(id, info);
        }
        m_MiniRankContainer.Fill(m_MiniRankItemTemplate, 0);
        SetDefaultState();
    }

    public void MarkDirty()
    {
        this.DrawSoon(RequestMiniFlowerRank);
        m_WeekRank.MarkDirty();
        m_TotalRank.MarkDirty();
    }

    public void TogglePanel()
    {
        IsShow = !IsShow;
        if (IsShow) m_TabPage.SetSelectedTabIndex(m_TabPage.m_DefaultTabIndex);
        else this.DrawSoon(RequestMiniFlowerRank);
        ShowParts(moving: true);
        m_Folding.Kill();
        m_Folding = this.Animate(Unfolded, IsShow ? 1 : 0, m_TweenDuration, share => Unfolded = share).OnComplete(() => ShowParts(moving: false));
    }

    protected override void OnEnabled() => Rest();

    void SetDefaultState()
    {
        IsShow = false;
        Rest();
    }

    /// <summary>Ends the folding, and asks for those in the strip.</summary>
    void Rest()
    {
        m_Folding.Kill();
        Unfolded = IsShow ? 1 : 0;
        ShowParts(moving: false);
        this.DrawSoon(RequestMiniFlowerRank);
    }

    void ShowParts(bool moving)
    {
        m_Ranks.SetActive(IsShow || moving);
        m_Strip.SetActive(!m_Ranks.ActiveSelf);
        m_SkinPreview.SetActive(!m_Ranks.ActiveSelf);
        m_Arrow.Scale = new Vector3(1, IsShow ? -1 : 1, 1);
    }

    void RequestMiniFlowerRank()
    {
        if (IsShow) return;
        uint roleID = m_OtherPlayerID == 0 ? LocalDataCenter.MyRoleID : m_OtherPlayerID;
        this.RenewScope().Send(new HttpRequestFlowerDetails { requestRoleID = roleID, startID = 1, endID = m_MiniRankNum }, answer =>
        {
            var givers = (answer.roleID ?? []).Zip(answer.publicInfo ?? []).Take(m_MiniRankNum);
            m_Nobody.SetActive(m_MiniRankContainer.Fill(m_MiniRankItemTemplate, givers, static (head, giver) =>
                head.SetInfo(giver.First, giver.Second)).Count == 0);
        });
    }
}
