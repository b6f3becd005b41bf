using GameMessages;

namespace Game;

/// <summary>The events of the hub as stations along a road. A station leads to its tab.</summary>
public class AniversaryRoadUI : UIEventListener, IExample
{
    public AniversaryRoadItem m_ItemTemplate;
    public SceneObject m_Items;
    public ScrollRect? m_ScorllRect;
    public Text m_TimeTxt;

    string? IExample.Event => nameof(OpenModuleType.AniversaryActivities);

    public override void OnEnterUI(int param)
    {
        AniversaryData.Inst.RefreshActivityInfo(Opening.Guard(MarkDirty), silent: true);
        m_ScorllRect?.HorizontalNormalizedPosition = 0;
        UpdateUI();
    }

    public override void OnComeBackUI() => MarkDirty();
    public void MarkDirty() => this.DrawSoon(UpdateUI);

    static void OnItemClick(AniversaryActivity activity)
    {
        if (activity.time?.endDate < UtcTimeStamp.Now) UILobby.Current?.ShowTips("活动已结束~");
        else JumpModuleManager.Inst?.JumpModule(OpenModuleType.AniversaryActivities, subModule: (int)activity.type);
    }

    void UpdateUI()
    {
        m_Items.Fill(m_ItemTemplate, AniversaryData.Inst.SortedAniversaryTimeList.Index(), static (station, each) =>
            station.SetInfo(each.Item, each.Index, OnItemClick));
        m_TimeTxt.FillIn((LocalPlayerDatabase.Settings?.Aniversary3ActivityTime).Days());
    }
}

/// <summary>The far country behind the road. It starts slowly and catches up towards the road's end.</summary>
public class AniversaryRoadFootage : GloryRoadFootage
{
    /// <summary>The larger, the less it moves.</summary>
    public float m_ScrollParam = 1;

    protected override void OnValueChanged(Vector2 pos)
    {
        float way = Math.Clamp(pos.X, 0, 1), scope = (Owner.Size.X - Owner.Parent!.Size.X) / m_ScrollParam;
        Owner.AnchoredPosition = Owner.AnchoredPosition with { X = -way * way * scope };
    }
}
