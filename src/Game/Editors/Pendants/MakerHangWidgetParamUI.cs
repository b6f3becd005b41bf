using static Game.LocalResources;

namespace Game;

/// <summary>The form of a pendant. While it is edited, a copy of it stands in the table, so that the preview and a trial show every change.</summary>
public class MakerHangWidgetParamUI : MakerForm<HangWidgetInfo>
{
    /// <summary>The copy in the table, and the row whose place it has taken.</summary>
    HangWidgetInfo? m_Live, m_Displaced;

    /// <summary>The table without the copy.</summary>
    public IEnumerable<HangWidgetInfo> SavedRows => HangWidgetTable.Select(row => row == m_Live ? m_Displaced : row).OfType<HangWidgetInfo>();

    public override bool IsSound => base.IsSound && RopesAgree(m_InfoClone!);

    protected override Column[] Lines =>
    [
        "Id", "Name", "Icon", "Priority", "Quality", "atlasID",
        new("RopeIndexArray", static row => RopesAgree(row) ? "" : "与RopeCountArray长度不一致"),
        new("RopeCountArray", static row => RopesAgree(row) ? "" : "与RopeIndexArray长度不一致"),
        "RopeWidth", "DensityInterval", "HandleSpritePath", "HandleAdapt", "HandleSize", "ShadowId", "ShadowOpacity", "ShadowWidth",
        new("SkillID", static row => SkillTable.Find(row.SkillID) == null ? "此技能ID在skill表里未找到" : ""),
        "CanRenew", Date("StartTimeStamp"), Date("EndTimeStamp"), "EffectName", "EffectOffset", "EffectSize", "ObtainChannel",
        new("Price", static row => row.Price_Type == 1 ? "金币" : "钻石"),
        new("HangWidgetGroupID")
        {
            Show = static row => LocalResources.HangWidgetGroupTable.Find(row.HangWidgetGroupID)?.Name ?? "",
            Read = static name => LocalResources.HangWidgetGroupTable.Find(group => group.Name == name)?.Id ?? throw new FormatException(),
            Choices = static () => LocalResources.HangWidgetGroupTable.Where(static group => group.Id <= HangWidgeMaker.LastGroup)
                .Select(static group => group.Name),
        },
        "Charm",
    ];

    public override void SetDataInfo(HangWidgetInfo row)
    {
        TakeBack();
        base.SetDataInfo(row);
    }

    /// <summary>Leaves the table as it was before the edits.</summary>
    public void TakeBack()
    {
        if (m_Displaced != null) HangWidgetTable.UpdateItem(m_Displaced);
        else if (m_Live != null) HangWidgetTable.DeleteItem(m_Live);
        (m_Live, m_Displaced) = (null, null);
    }

    /// <summary>Puts the edits into the table, or puts them back.</summary>
    public void ShowLive()
    {
        if (m_InfoClone == null || !RopesAgree(m_InfoClone)) return;
        TakeBack();
        m_Displaced = HangWidgetTable.Find(row => row.Id == m_InfoClone.Id);
        HangWidgetTable.UpdateItem(m_Live = CloneEditInfo(m_InfoClone));
        HangWidgeMaker.OnEditParamChanged.Raise(m_Live.Id);
    }

    public void InitHangWidgetGroup()
    {
        if (m_InfoClone != null) Draw();
    }

    protected override void OnEdited() => ShowLive();

    static bool RopesAgree(HangWidgetInfo row) => row.RopeIndexArray.Length == row.RopeCountArray.Length;
}
